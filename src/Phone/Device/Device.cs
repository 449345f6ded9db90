using Engine;

namespace Phone;

/// <summary>The simulated phone on which the app runs.</summary>
public sealed class Device
{
    /// <summary>The phone's own folder among the player's data.</summary>
    internal const string FolderName = "phone";

    private static readonly AppValue<Device> Running = new(() => new Device(Game.Current));

    private Device(Game game)
    {
        Settings = PhoneSettings.Read(game.App.DataFolder, game.Log);
        Storage = new PhoneStorage(Path.Combine(game.App.DataFolder, FolderName), game.Log);
        Thread = new PhoneThread(game);
        Network = new PhoneNetwork(this);
    }

    public static Device Current => Running.Value;

    /// <summary>How the phone is made and how its services answer. Tests change it in code.</summary>
    public PhoneSettings Settings { get; }

    /// <summary>What the phone itself remembers, apart from the app's own records.</summary>
    public PhoneStorage Storage { get; }

    /// <summary>Everything the app has asked of the phone.</summary>
    public CallLog Calls { get; } = new();

    public PhoneNetwork Network { get; }

    /// <summary>What the phone shows over the app.</summary>
    public PhoneScreen Screen { get; } = new();

    /// <summary>Whether the phone's status bar shows beside the cut-out at the top.</summary>
    public bool ShowsStatusBar => Settings.Platform == Platform.Ios
        ? IosStatusBar.IsShown
        : EnginePlayer.currentActivity.getWindow().ShowsStatusBar;

    public Shake Shake { get; } = new();

    /// <summary>The thread on which the phone's services answer.</summary>
    public PhoneThread Thread { get; }
}
