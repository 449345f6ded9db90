using System.Globalization;
using Engine;
using Phone;

namespace Ostrel.CloudSave;

/// <summary>Keeps the cloud's copy in one of the player's saved games. Whatever fails is tried three times.</summary>
public sealed class AndroidRemoteDataProvider : IRemoteDataProvider
{
    private const string GameName = "saved_games_data";

    /// <summary>Later savings wait for this one.</summary>
    private const double SecondsToSave = 30;

    /// <summary>The newest request to save.</summary>
    private Snapshot? _newest;

    private Task? _currentSavingTask;

    /// <summary>What a dictionary held when it was to be saved: the game goes on changing it.</summary>
    private sealed record Snapshot(string Description, byte[] Data);

    public event Action<Exception, string>? OnExceptionRaised;

    public bool IsInitialized { get; private set; }

    private static SavedGames Service => SavedGames.Instance;

    public void Initialize(Action<bool>? onInitialize) => SignIn(onInitialize).FireAndForget();

    /// <summary>A copy that stays out of reach gives no answer.</summary>
    public void GetData(Action<CloudDataDictionary>? dataCallback) => Read(dataCallback).FireAndForget();

    public void SaveData(CloudDataDictionary dictionary) => QueueSaving(dictionary).FireAndForget(LogSavingError);

    public void ClearData() => Delete().FireAndForget(
        exception => CloudLog.Error($"[GoogleSaveGames] Clear data error: {exception.Message}", exception));

    public bool IsAuthenticated() => Service.IsAuthenticated;

    private async Task SignIn(Action<bool>? onInitialize)
    {
        try
        {
            Service.Activate();
            IsInitialized = await Try(TryToSignIn, pause: 1);
        }
        catch (Exception exception)
        {
            IsInitialized = false;
            CloudLog.Error($"[GoogleSaveGames] Initialize failed, error: {exception.Message}", exception);
        }
        onInitialize?.Invoke(IsInitialized);
    }

    private static async Task<bool> TryToSignIn(int attempt)
    {
        CloudLog.Info($"[GoogleSaveGames] Auth attempt number: {attempt}");
        var status = await Service.Authenticate();
        CloudLog.Info($"[GoogleSaveGames] Google play activated with status: {status}");
        return status == SavedGameStatus.Success;
    }

    private async Task Read(Action<CloudDataDictionary>? dataCallback)
    {
        CloudDataDictionary? dictionary = null;
        OperationResult? opened = null;
        try
        {
            await Try(async attempt =>
            {
                CloudLog.Info($"[GoogleSaveGames] Get data attempt number: {attempt}");
                opened = await Open(opened, ResolveConflict);
                dictionary = opened.Metadata is { } game ? await Read(game) : null;
                return dictionary is not null;
            }, pause: 3);
        }
        catch (Exception exception)
        {
            CloudLog.Error($"[GoogleSaveGames] Get data error: {exception.Message}", exception);
            dictionary = new CloudDataDictionary { IsUnreadable = true };
        }
        if (dictionary is not null)
        {
            // Reading it has taken its share of this frame, and the answer often saves a copy as large.
            await Task.Yield();
            dataCallback?.Invoke(dictionary);
        }
    }

    private async Task<CloudDataDictionary?> Read(SavedGame game)
    {
        var (status, data) = await Service.Read(game);
        CloudLog.Info($"[GoogleSaveGames] Read completed with status: {status}");
        if (status != SavedGameStatus.Success)
        {
            return null;
        }
        CloudLog.Info("[GoogleSaveGames] Get data successfully");
        try
        {
            return data.Deserialize<CloudDataDictionary>() ?? [];
        }
        catch (Exception exception)
        {
            CloudLog.Error("[GoogleSaveGames] The saved game is left as it is", exception);
            Game.Current.Log.Guard(OnExceptionRaised, hear => hear(exception, ""));
            return new CloudDataDictionary { IsUnreadable = true };
        }
    }

    /// <summary>Savings never overlap: each request waits for its turn and then writes the newest data.</summary>
    private async Task QueueSaving(CloudDataDictionary dictionary)
    {
        _newest = new Snapshot(
            dictionary.LastModified.ToString(CultureInfo.InvariantCulture), dictionary.SerializeToByteArray());
        // Another request may have had its turn first.
        while (_currentSavingTask is { IsCompleted: false } earlier)
        {
            await earlier.ConfigureAwait(
                ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
        }
        _currentSavingTask = Save(_newest).FireAndForget(LogSavingError);
    }

    private static Task Save(Snapshot snapshot)
    {
        OperationResult? opened = null;
        return Try(async attempt =>
        {
            CloudLog.Info($"[GoogleSaveGames] Save data attempt number: {attempt}");
            opened = await Open(opened).Within(SecondsToSave);
            if (opened.Metadata is not { } game)
            {
                return false;
            }
            var status = await Service.Commit(game, snapshot.Description, snapshot.Data).Within(SecondsToSave);
            CloudLog.Info($"[GoogleSaveGames] Save data with status:{status}");
            if (status != SavedGameStatus.Success)
            {
                return false;
            }
            CloudLog.Info("[CloudData] Cloud data saved");
            return true;
        }, pause: 10);
    }

    private static Task Delete()
    {
        OperationResult? opened = null;
        return Try(async attempt =>
        {
            CloudLog.Info($"[GoogleSaveGames] Delete data attempt number: {attempt}");
            opened = await Open(opened);
            if (opened.Metadata is not { } game)
            {
                return false;
            }
            // The answer is not waited for.
            _ = Service.Delete(game);
            CloudLog.Info("[CloudData] Clear data success");
            return true;
        }, pause: 3);
    }

    /// <param name="earlier">What came of an earlier attempt: a game that has opened stays open.</param>
    /// <param name="resolve">Chooses between two versions. Left out, the service chooses.</param>
    private static async Task<OperationResult> Open(
        OperationResult? earlier, Func<SavedGameConflict, byte[]>? resolve = null)
    {
        if (earlier is { Status: SavedGameStatus.Success })
        {
            return earlier;
        }
        var (status, game) = await Service.Open(GameName, resolve);
        CloudLog.Info($"[GoogleSaveGames] Open completed with status: {status}");
        return new OperationResult(status, game);
    }

    private static byte[] ResolveConflict(SavedGameConflict conflict)
    {
        CloudLog.Warning("[GoogleSaveGames] Conflict happened");
        return conflict.UnmergedData ?? conflict.OriginalData;
    }

    private static async Task<bool> Try(Func<int, Task<bool>> attempt, double pause)
    {
        const int attempts = 3;
        for (var i = 1; i <= attempts; i++)
        {
            if (await attempt(i))
            {
                return true;
            }
            await Game.Current.Delay(pause);
        }
        return false;
    }

    private static void LogSavingError(Exception exception) =>
        CloudLog.Error($"[GoogleSaveGames] Save data error: {exception.Message}", exception);
}

/// <summary>What became of opening a saved game.</summary>
/// <param name="Status">How it ended.</param>
/// <param name="Metadata">The game, if it opened.</param>
internal sealed record OperationResult(SavedGameStatus Status, SavedGame? Metadata);
