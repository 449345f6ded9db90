using Engine;

namespace Ostrel;

/// <summary>Asks players for a rating: in a calm moment, once there have been some, and once a run at most.</summary>
public sealed class AppRatingModule : Module<AppRatingModule>, IAppRating
{
    public const string DataPrefsKey = "AppRatingModuleData";
    public const string RemoteConfigKey = "AppRatingConfig";

    private const int MinEvents = 10;
    private const int CooldownDays = 1;

    private AppRatingController _appRatingController = null!;
    private IAppRatingPopup? _popup;

    /// <summary>Whether the game itself chooses the moments.</summary>
    public bool IsHandledManually { get; private set; }

    public StoredData Data { get; private set; } = new();

    private static DateTime Now => Game.Clock.GetUtcNow().LocalDateTime;

    private bool HasReminderRunOut =>
        Data.DateReminderPressed == 0 || FindTimeSince(Data.DateReminderPressed) is not { TotalDays: <= CooldownDays };

    /// <param name="isHandledManually">Whether the game itself chooses the moments.</param>
    /// <param name="inventory">Knows who has paid for a game without advertisements.</param>
    /// <param name="viewTemplate">Builds the question. An app without one does not ask.</param>
    public void Initialize(
        bool isHandledManually, IInventory inventory, IRemoteConfig remoteConfig, Func<AppRatingView>? viewTemplate)
    {
        if (viewTemplate is null)
        {
            throw new DisableModuleException();
        }
        Status = ModuleStatus.Initializing;
        IsHandledManually = isHandledManually;
        Data = DataCacheLite.LoadDataOrNone<StoredData>(DataPrefsKey) ?? new StoredData();
        var view = Game.Scenes.Build(viewTemplate);
        view.Object.KeepAcrossScenes();
        _appRatingController = new AppRatingController(view, inventory, OnRated);
        remoteConfig.Follow<AppRatingConfigData>(
            RemoteConfigKey, "AppRating", _appRatingController.ApplyRemoteConfig, owner: this);
        _popup = AppRatingPopupFactory.CreateImplementation();
        _popup.OnRated += OnRated;
        _popup.OnNeverRemind += () => Change(data => data.DontShow = true);
        _popup.OnRemindMeLater += () => Change(data => data.DateReminderPressed = Now.ToBinary());
        if (!isHandledManually)
        {
            EventManager.Instance.EnqueueDistraction(TryShowAppRatingPopup, 0);
        }
        Status = ModuleStatus.Ready;
    }

    public void TriggerEvent()
    {
        if (IsHandledManually)
        {
            TryShowAppRatingPopup();
        }
        else
        {
            Debug.LogError("AppRating popup set to be handled automatically, but event triggered manually.");
        }
    }

    public void PassGamePromotionPopup(Action promotion) => _appRatingController.PassAction(promotion);

    /// <summary>Counts a calm moment, and returns whether the player was asked.</summary>
    public bool TryShowAppRatingPopup()
    {
        if (Data.DontShow)
        {
            return false;
        }
        Data.EventCount++;
        if (FindTimeSince(Data.DateFirstLaunched) is null)
        {
            Data.DateFirstLaunched = Now.ToBinary();
        }
        if (Native.IsNetworkAvailable && Data.EventCount > MinEvents
            && FindTimeSince(Data.DateFirstLaunched) > TimeSpan.Zero && HasReminderRunOut)
        {
            return TryShowFakeAppRating();
        }
        SaveData();
        return false;
    }

    public bool TryShowFakeAppRating()
    {
        if (Data.RateClicked)
        {
            if (Native.IsIos)
            {
                ShowNativeRatingPopup();
            }
            return false;
        }
        if (!_appRatingController.IsAllowedToReshowAppRating())
        {
            return false;
        }
        ShowFakeAppRating();
        return true;
    }

    /// <summary>Asks in the game's own way, whatever the player has answered before.</summary>
    public void ShowFakeAppRating() => _appRatingController.ShowEngineFakeAppRating();

    /// <summary>Asks in the platform's way.</summary>
    public void ShowNativeRatingPopup() => _popup?.ShowRatingPopup();

    public void SaveData() => DataCacheLite.SaveData(DataPrefsKey, Data);

    /// <summary>None for a date that is not kept, or that cannot be true.</summary>
    private static TimeSpan? FindTimeSince(long binaryDate)
    {
        try
        {
            var passed = Now.ToUniversalTime() - DateTime.FromBinary(binaryDate).ToUniversalTime();
            return binaryDate != 0 && passed >= TimeSpan.Zero ? passed : null;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    private void OnRated() => Change(data => data.RateClicked = true);

    /// <summary>The platform's answers arrive on another thread.</summary>
    private void Change(Action<StoredData> change) => ThreadManager.Instance.RunOnMainThread(() =>
    {
        change(Data);
        SaveData();
    });

    /// <summary>What is kept of the player. Dates are 64-bit values, and 0 is none.</summary>
    public sealed class StoredData
    {
        /// <summary>Neither launches nor the version count here; earlier versions expect both.</summary>
        public int LaunchCount;

        /// <summary>The calm moments so far.</summary>
        public int EventCount;

        /// <summary>Whether the player has gone to rate the game.</summary>
        public bool RateClicked;

        /// <summary>Whether the player never wants to be asked again.</summary>
        public bool DontShow;

        public long DateReminderPressed;
        public long DateFirstLaunched;

        /// <inheritdoc cref="LaunchCount"/>
        public string AppVersion = "";
    }
}
