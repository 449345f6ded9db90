using Engine;
using Phone;

namespace Ostrel;

/// <summary>What the game can tell the module that asks players for a rating.</summary>
public interface IAppRating
{
    /// <summary>A calm moment, for a game that chooses them itself.</summary>
    void TriggerEvent();

    /// <summary>What to offer to a player whose review complains about advertisements.</summary>
    void PassGamePromotionPopup(Action promotion);

    /// <summary>Asks for a rating if the player may be asked again, and returns whether he was.</summary>
    bool TryShowFakeAppRating();
}

/// <summary>Android's rating dialog and the store's own review. Answers arrive on the phone's thread.</summary>
public static class AndroidAppRating
{
    private static readonly AppValue<JavaObject> NativeJavaObject =
        new(() => new JavaObject("com.hollin.android.nativeplugins.NativeRating"));

    public static void ShowReviewFlow(ReviewFlowListener listener) =>
        NativeJavaObject.Value.CallStatic("launchReviewFlow", NativeAndroid.EngineActivity, listener);

    public static void ShowRatingDialog(
        string title, string message, string positiveButtonText, string negativeButtonText, string neutralButtonText,
        RatingDialogListener listener) => NativeJavaObject.Value.CallStatic(
            "showRatingDialog", NativeAndroid.EngineActivity, title, message, positiveButtonText, negativeButtonText,
            neutralButtonText, listener);

    public static void CloseRatingDialog() => NativeJavaObject.Value.CallStatic("closeRatingDialog");
}

/// <summary>The review prompt of iOS, which this build cannot reach.</summary>
public static class NativeRating
{
    public static void ShowRatingPopup() { }
}

public sealed class OnRatingErrorEventArgs(int reviewErrorCode) : EventArgs
{
    public int ReviewErrorCode => reviewErrorCode;
}

/// <summary>Hears how the store's own review ended.</summary>
public sealed class ReviewFlowListener() : JavaProxy("com.hollin.android.nativeplugins.IReviewFlowListener")
{
    public event EventHandler? OnRatingFinished;
    public event EventHandler<OnRatingErrorEventArgs>? OnRatingError;
    public event EventHandler? OnNoAppStoreInstalled;

    public void onRatingFinished() => OnRatingFinished?.Invoke(this, EventArgs.Empty);

    public void onRatingError(int errorCode) => OnRatingError?.Invoke(this, new OnRatingErrorEventArgs(errorCode));

    public void onNoAppStoreInstalled() => OnNoAppStoreInstalled?.Invoke(this, EventArgs.Empty);
}
