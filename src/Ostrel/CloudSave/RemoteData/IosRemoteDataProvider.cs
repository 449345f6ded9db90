/*
 * Moves the cloud's copy between dictionaries and keychain text. A read runs on the thread pool
 * and then hands its result to the callback, while a save makes its text at once and queues the
 * write behind earlier saves. Text found under the early versions' key is rewritten under the new
 * one during the read. A failed read still answers, with a dictionary marked unreadable.
 */
using Engine;

namespace Ostrel.CloudSave;

/// <summary>Keeps the cloud's copy in the keychain that the player's devices share.</summary>
public sealed class IosRemoteDataProvider(DeprecatedSerializer legacyReader) : IRemoteDataProvider
{
    private Task saving = Task.CompletedTask;

    public event Action<Exception, string>? OnExceptionRaised;

    public bool IsInitialized { get; private set; }

    public void Initialize(Action<bool>? onInitialize)
    {
        try
        {
            IsInitialized = Keychain.IsLoggedInICloud;
            CloudLog.Info($"[Keychain] Initialize complete successfully: {IsInitialized}");
        }
        catch (Exception exception)
        {
            IsInitialized = false;
            CloudLog.Error($"[Keychain] Initialize failed: {exception.Message}", exception);
        }
        onInitialize?.Invoke(IsInitialized);
    }

    public bool IsAuthenticated() => Keychain.IsLoggedInICloud;

    public void GetData(Action<CloudDataDictionary>? dataCallback) => Answer(dataCallback).FireAndForget();

    public void SaveData(CloudDataDictionary dictionary) => Save(dictionary).FireAndForget(
        exception => CloudLog.Error($"[Keychain] Save data error: {exception.Message}", exception));

    public void ClearData()
    {
        try
        {
            KeychainKeySelector.DeleteFromCloud();
        }
        catch (Exception exception)
        {
            CloudLog.Error($"[Keychain] Clear data error: {exception.Message}", exception);
        }
    }

    private async Task Answer(Action<CloudDataDictionary>? dataCallback)
    {
        var dictionary = await Task.Run(Read);
        dataCallback?.Invoke(dictionary);
    }

    /// <summary>Writes in the background, one after the other, what the dictionary holds now: the game goes on changing
    /// it.</summary>
    private async Task Save(CloudDataDictionary dictionary)
    {
        var text = StoredText.Write(dictionary);
        // The continuation runs even if the earlier write failed, so one failure does not stop
        // later saves. Awaiting the new task brings its own exception to the handler in SaveData.
        saving = saving.ContinueWith(_ => KeychainKeySelector.SaveToCloud(text), TaskScheduler.Default);
        await saving;
    }

    private CloudDataDictionary Read()
    {
        // Declared outside the try so that the handler can pass on the text that failed to parse;
        // it stays empty if fetching it threw.
        var text = "";
        try
        {
            (text, var isLegacy) = KeychainKeySelector.GetDataString();
            return text == "" ? [] : isLegacy ? Upgrade(text) : StoredText.Read(text);
        }
        catch (Exception exception)
        {
            CloudLog.Error($"[Keychain] Get data error: {exception.Message}", exception);
            Game.Current.Log.Guard(OnExceptionRaised, hear => hear(exception, text));
            return new CloudDataDictionary { IsUnreadable = true };
        }
    }

    private CloudDataDictionary Upgrade(string json)
    {
        var upgraded = StoredText.Upgrade(json, legacyReader);
        // Read before anything is written: if the upgraded text cannot be parsed, this throws and
        // both keys keep what they had.
        var dictionary = StoredText.Read(upgraded);
        KeychainKeySelector.SaveToCloud(upgraded);
        // The old text stays until the new one is known to be there.
        if (KeychainKeySelector.GetDataString() == (upgraded, false))
        {
            KeychainKeySelector.MigrateData();
        }
        return dictionary;
    }
}
