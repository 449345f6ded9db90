using System.Text.Json;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>
/// The game's records in the preferences. A text that cannot be read is kept beside the record, so that the defaults
/// that are saved in its place cost the player nothing that could still be mended.
/// </summary>
public static class RecordStore
{
    private static readonly AppValue<bool> _hasFoundDamage = new();

    /// <summary>Whether some record could not be read since the start: what is known of the player is then less than
    /// what there was.</summary>
    public static bool HasFoundDamage => _hasFoundDamage.Value;

    /// <summary>The record of this name; none when it is missing or damaged.</summary>
    public static T? Read<T>(string key, JsonForm form) where T : class => TryRead(key, form.Read<T>);

    /// <summary>Takes over what is stored of a record and leaves the rest of it as it is.</summary>
    public static void Fill(string key, object record) => TryRead(key, text =>
    {
        JsonForm.Member.Fill(record, text);
        return record;
    });

    private static T? TryRead<T>(string key, Func<string, T?> read) where T : class
    {
        var text = Game.Current.Preferences.GetText(key);
        if (text.Length == 0)
        {
            return null;
        }
        try
        {
            return read(text);
        }
        catch (JsonException exception)
        {
            _hasFoundDamage.Value = true;
            Debug.LogError(
                $"The record \"{key}\" is damaged and was kept as \"{KeepBeside(key, text)}\": {exception.Message}");
            return null;
        }
    }

    public static void Write(string key, object record, JsonForm form) =>
        Game.Current.Preferences.SetText(key, form.Write(record));

    /// <summary>Writes a record for good.</summary>
    public static void Save(string key, object record)
    {
        Write(key, record, JsonForm.Member);
        Game.Current.Preferences.Flush();
    }

    private static string KeepBeside(string key, string text)
    {
        var preferences = Game.Current.Preferences;
        var backup = $"{key}-damaged";
        for (var i = 2; preferences.Has(backup) && preferences.GetText(backup) != text; i++)
        {
            backup = $"{key}-damaged-{i}";
        }
        preferences.SetText(backup, text);
        return backup;
    }
}
