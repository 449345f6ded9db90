using Engine;
using Phone;

namespace Ostrel;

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
