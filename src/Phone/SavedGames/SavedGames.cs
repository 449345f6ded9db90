using Engine;

namespace Phone;

/// <summary>The platform's service that keeps games for the player's account, on all of the player's devices.</summary>
public sealed class SavedGames
{
    private static readonly AppValue<SavedGames> Running = new(() => new SavedGames());

    private readonly Dictionary<string, int> requests = [];

    private SavedGames()
    {
    }

    public static SavedGames Instance => Running.Value;

    public bool IsAuthenticated { get; private set; }

    private static SavedGamesSettings Settings => Device.Current.Settings.SavedGames;

    /// <summary>Comes before everything else.</summary>
    public void Activate() => Device.Current.Calls.Add(nameof(SavedGames), nameof(Activate));

    /// <summary>Signs the player in.</summary>
    public Task<SavedGameStatus> Authenticate() => Request(nameof(Authenticate), Settings.SignIn, status =>
    {
        IsAuthenticated = status == SavedGameStatus.Success;
        return status;
    });

    /// <summary>Opens a saved game, a new one without data when there is none.</summary>
    /// <param name="name">The game's name.</param>
    /// <param name="resolve">Chooses, on the phone's thread, what to keep if two devices have saved at once. Left out,
    /// the service keeps the last good version.</param>
    public Task<(SavedGameStatus Status, SavedGame? Game)> Open(
        string name, Func<SavedGameConflict, byte[]>? resolve = null) =>
        Request<(SavedGameStatus, SavedGame?)>(nameof(Open), Settings.Open, status =>
        {
            if (status != SavedGameStatus.Success)
            {
                return (status, null);
            }
            var account = SavedGamesRecord.Load();
            var isNew = account.Games.TryAdd(name, new SavedGamesRecord.Entry());
            var game = account.Games[name];
            var isInConflict = resolve is not null && Settings.IsInConflict;
            if (isInConflict)
            {
                game.Data = resolve!(new SavedGameConflict(game.Data, game.Earlier));
            }
            return (isNew || isInConflict) && !account.Store()
                ? (SavedGameStatus.Refused, null)
                : (status, new SavedGame(name, game.Description));
        });

    public Task<(SavedGameStatus Status, byte[]? Data)> Read(SavedGame game) =>
        Request<(SavedGameStatus, byte[]?)>(nameof(Read), Settings.Read, status => (
            status,
            status != SavedGameStatus.Success ? null : Settings.Content switch
            {
                SavedGameContent.Empty => [],
                SavedGameContent.Damaged => "damaged"u8.ToArray(),
                _ => SavedGamesRecord.Load().Games.GetValueOrDefault(game.Name)?.Data ?? [],
            }));

    public Task<SavedGameStatus> Commit(SavedGame game, string description, byte[] data) =>
        Request(nameof(Commit), Settings.Commit, status =>
        {
            if (status == SavedGameStatus.Success)
            {
                var account = SavedGamesRecord.Load();
                var earlier = account.Games.GetValueOrDefault(game.Name)?.Data;
                account.Games[game.Name] = new SavedGamesRecord.Entry
                {
                    Description = description,
                    Data = data,
                    Earlier = earlier is [] ? null : earlier,
                };
                return account.Store() ? status : SavedGameStatus.Refused;
            }
            return status;
        });

    public Task<SavedGameStatus> Delete(SavedGame game) => Request(nameof(Delete), Settings.Delete, status =>
    {
        var account = SavedGamesRecord.Load();
        return status == SavedGameStatus.Success && account.Games.Remove(game.Name) && !account.Store()
            ? SavedGameStatus.Refused
            : status;
    });

    private Task<T> Request<T>(string name, SavedGamesRequest settings, Func<SavedGameStatus, T> answer)
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(SavedGames), name);
        var number = requests[name] = requests.GetValueOrDefault(name) + 1;
        var isRefused = settings.Outcome == SavedGamesOutcome.Failure || number <= settings.Failures
            || (!IsAuthenticated && name != nameof(Authenticate));
        return settings.Outcome switch
        {
            SavedGamesOutcome.Throws => throw new ServiceException("The saved games do not work"),
            SavedGamesOutcome.Never => PhoneThread.NeverAnswer<T>(),
            _ => phone.Thread.Answer(() => answer(
                !phone.Settings.Network.IsOnline ? SavedGameStatus.NoNetwork
                : isRefused ? SavedGameStatus.Refused
                : SavedGameStatus.Success)),
        };
    }
}

/// <summary>An opened saved game: what the requests for its data name.</summary>
public sealed record SavedGame(string Name, string Description);

/// <summary>Two devices have saved at once, and one version has to be chosen before the game opens.</summary>
/// <param name="OriginalData">What the service has.</param>
/// <param name="UnmergedData">What came in its way, if the service knows it.</param>
public sealed record SavedGameConflict(byte[] OriginalData, byte[]? UnmergedData);

/// <summary>How a request to the saved games ended.</summary>
public enum SavedGameStatus
{
    Success,
    NoNetwork,
    Refused,
}
