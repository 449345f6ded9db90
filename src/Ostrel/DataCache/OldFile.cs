using System.Text.Json;
using Engine;

namespace Ostrel;

/// <summary>Brings what earlier versions kept in files of their own into the <see cref="DataCache"/>.</summary>
public static class OldFile
{
    /// <summary>Has the text of a file stored anew, and deletes the file once that is on the disk. False when the file
    /// cannot be read; a damaged one then lies under another name.</summary>
    public static bool TakeOver(string path, Action<string> store)
    {
        try
        {
            store(SafeFile.ReadAllText(path));
            DataCache.Storage.Save();
            if (Game.Current.Preferences.IsOnDisk)
            {
                File.Delete(path);
            }
            return true;
        }
        catch (JsonException exception)
        {
            Debug.LogError(
                $"The old counters are damaged and now lie at {SafeFile.SetAside(path)}: {exception.Message}");
        }
        catch (Exception exception)
            when (exception is IOException or UnauthorizedAccessException or ClosedFileException)
        {
            Debug.LogException(exception);
        }
        return false;
    }
}
