using Ostrel.CloudSave;
using Phone;

namespace OstrelTests.CloudSave;

/// <summary>One of a player's devices, on which the small game plays.</summary>
public sealed class SmallDevice : IDisposable
{
    private readonly string account;
    private readonly Action<PhoneSettings>? setUp;

    /// <param name="account">The folder of the player's account.</param>
    /// <param name="setUp">Changes the phone before each start.</param>
    /// <param name="dataFolder">The device's data folder, when it has played before.</param>
    public SmallDevice(string account, Action<PhoneSettings>? setUp = null, string? dataFolder = null)
    {
        (this.account, this.setUp) = (account, setUp);
        Game = new TestGame(Start, dataFolder: dataFolder);
    }

    public static CloudData Core => CloudData.Instance;

    public TestGame Game { get; }

    public LevelReport Report { get; } = new();

    public List<Exception> Reported { get; } = [];

    /// <summary>How often the game was told to take over the cloud's copy.</summary>
    public int Updates { get; private set; }

    public bool IsSynced => Game.Game.Preferences.Has("OneTimeSync");

    /// <summary>The level that the core hands to the game.</summary>
    public int Level => Core.Get<Progress2>(nameof(Progress2))?.level ?? 0;

    public string CloudFile => Path.Combine(account, "saved-games.json");

    /// <summary>Reaches a level and saves.</summary>
    public void Play(int level)
    {
        Core.Set(Core.LatestCloudDataVersionKey, new Progress2 { level = level });
        Core.Save();
    }

    public void Dispose() => Game.Dispose();

    private void Start()
    {
        var phone = Device.Current.Settings;
        phone.SavedGames.AccountFolder = account;
        setUp?.Invoke(phone);
        Core.OnLocalDataUpdateRequired += () => Updates++;
        Core.OnExceptionRaisedEvent += (exception, _) => Reported.Add(exception);
        Core.Initialize(new HighestLevel(), new SmallConverter(), new SmallSerializer(), Report);
    }
}
