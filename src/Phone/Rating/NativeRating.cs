/*
 * Opens and closes the RatingDialog for calls made under the Java class name in the attribute, and
 * answers a request for a review straight from the settings, without showing anything. The
 * listener is answered by the names of its Java methods.
 */
namespace Phone;

[JavaName("com.hollin.android.nativeplugins.NativeRating")]
internal sealed class NativeRating
{
    private const int InternalError = -100;

    public static void showRatingDialog(
        Activity activity, string? title, string? message, string? positiveText, string? negativeText,
        string? neutralText, JavaProxy listener) => Device.Current.Screen.Show(new RatingDialog(listener)
        {
            Title = title ?? "",
            Message = message ?? "",
            PositiveText = positiveText ?? "",
            NegativeText = negativeText ?? "",
            NeutralText = neutralText ?? "",
        });

    /// <summary>
    /// Does nothing unless the rating dialog is the top sheet. The listener gets no answer from
    /// here, since RatingDialog answers only from its own choices and GoBack.
    /// </summary>
    public static void closeRatingDialog() => (Device.Current.Screen.Top as RatingDialog)?.Close();

    /// <summary>The store never tells whether the player wrote anything.</summary>
    public static void launchReviewFlow(Activity activity, JavaProxy listener)
    {
        switch (Device.Current.Settings.Rating.Review)
        {
            case ReviewOutcome.Finished:
                listener.Answer("onRatingFinished");
                break;
            case ReviewOutcome.Error:
                listener.Answer("onRatingError", InternalError);
                break;
            case ReviewOutcome.NoStore:
                listener.Answer("onNoAppStoreInstalled");
                break;
        }
    }
}
