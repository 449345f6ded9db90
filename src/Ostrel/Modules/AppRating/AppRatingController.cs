using System.ComponentModel.DataAnnotations;
using System.Globalization;
using Engine;

namespace Ostrel;

/// <summary>Leads from the question to the store or to a review, and remembers whom not to ask again.</summary>
public sealed class AppRatingController
{
    public const string AppRatingControllerPreMigration = "AppRatingControllerData";
    public const string AppRatingControllerSaveKey = "AppRatingControllerDataV2";

    private readonly AppRatingView _view;
    private readonly IInventory _inventory;
    private readonly Action _setUserRatedFlagAction;
    private readonly AppRatingControllerSaveData _controllerData = LoadData();
    private AppRatingConfigData _appRatingConfigData = new();
    private Action? _showPromotionAction;

    /// <param name="view">The question.</param>
    /// <param name="inventory">Knows who has paid for a game without advertisements.</param>
    /// <param name="setUserRatedFlagAction">Hears that the player goes to rate the game.</param>
    public AppRatingController(AppRatingView view, IInventory inventory, Action setUserRatedFlagAction)
    {
        (_view, _inventory, _setUserRatedFlagAction) = (view, inventory, setUserRatedFlagAction);
        view.OnUserSawAppRating += SetLastTimeUserRatedToNow;
        view.OnUserClickedFiveStars += UserSelectedFiveStars;
        view.OnUserClickedOneToFourStars += () => KeepAnswer(FakeAppRatingLastButtonPressed.OneToFourStars);
        view.OnUserClickedSubmitReview += UserSubmittedReview;
    }

    private static long Now => Game.Current.Clock.GetUtcNow().LocalDateTime.Ticks;

    /// <summary>Never again after a review; else some days after the player has seen the question.</summary>
    public bool IsAllowedToReshowAppRating()
    {
        var last = _controllerData.LastTimeUserTriedToRate;
        // A clock that was wrong for a while must not keep the question away for years.
        var isDate = last >= 0 && last <= Now;
        return !_controllerData.HasSubmittedAFakeReview
            && (!isDate || new TimeSpan(Now - last).TotalDays >= _appRatingConfigData.AppRatingDaysInterval);
    }

    public void ShowEngineFakeAppRating() => _view.ShowRatingPopup();

    public void ApplyRemoteConfig(AppRatingConfigData config) => _appRatingConfigData = config;

    public void PassAction(Action promotion) => _showPromotionAction = promotion;

    /// <summary>Leads to the game's page in the store, from any thread.</summary>
    internal static void OpenStore() => ThreadManager.Instance.RunOnMainThread(
        () => PackageManager.LaunchStoreForApp(AppDeclinationManager.Android!.BundleId));

    private static AppRatingControllerSaveData LoadData()
    {
        if (!DataCache.HasData(AppRatingControllerPreMigration))
        {
            return DataCache.LoadDataOrNone<AppRatingControllerSaveData>(AppRatingControllerSaveKey) ?? new();
        }
        _ = long.TryParse(
            DataCache.LoadStringOrNone(AppRatingControllerPreMigration), CultureInfo.InvariantCulture, out var last);
        var data = new AppRatingControllerSaveData { LastTimeUserTriedToRate = last };
        SaveData(data);
        DataCache.RemoveData(AppRatingControllerPreMigration);
        return data;
    }

    private static void SaveData(AppRatingControllerSaveData data)
    {
        DataCache.SaveData(AppRatingControllerSaveKey, data, storeId: true);
        Game.Current.Preferences.FlushSoon();
    }

    private void SetLastTimeUserRatedToNow()
    {
        _controllerData.LastTimeUserTriedToRate = Now;
        SaveData(_controllerData);
    }

    private void KeepAnswer(FakeAppRatingLastButtonPressed answer)
    {
        _controllerData.LastButtonPressed = answer;
        SaveData(_controllerData);
    }

    private void UserSelectedFiveStars()
    {
        KeepAnswer(FakeAppRatingLastButtonPressed.FiveStars);
        _setUserRatedFlagAction();
        _view.HideAppRating();
        OpenStore();
    }

    private void UserSubmittedReview(string text)
    {
        _controllerData.HasSubmittedAFakeReview = true;
        SaveData(_controllerData);
        var isAboutAds = !_inventory.HasNoAdsItem() && RatingTextChecker.CheckText(text);
        _view.HideAppRating(isAboutAds ? _showPromotionAction : null);
    }
}

public enum FakeAppRatingLastButtonPressed
{
    None,
    OneToFourStars,
    FiveStars,
}

/// <summary>What is kept of a player who was asked.</summary>
public sealed class AppRatingControllerSaveData
{
    /// <summary>For the studio; nothing depends on it.</summary>
    public FakeAppRatingLastButtonPressed LastButtonPressed;

    public bool HasSubmittedAFakeReview;

    /// <summary>When the player last saw the question, in ticks of the local time; the smallest number is
    /// never.</summary>
    public long LastTimeUserTriedToRate = long.MinValue;
}

/// <summary>How often the studio has players asked.</summary>
public sealed class AppRatingConfigData
{
    /// <summary>Days until a player who has seen the question may see it again.</summary>
    [Range(0, int.MaxValue)]
    public int AppRatingDaysInterval = 7;
}
