using Engine;

namespace Ostrel;

/// <summary>Android's dialog with stars, and what follows on them.</summary>
public sealed class AppRatingPopupAndroid : IAppRatingPopup
{
    private const string Keys = "kt_android_rating_popup_";
    private const int LeastGoodRating = 4;

    public event Action? OnRated;
    public event Action? OnNeverRemind;
    public event Action? OnRemindMeLater;

    private static Log Log => Game.Current.Log;

    public void ShowRatingPopup() => ThreadManager.Instance.RunOnMainThread(() =>
    {
        var listener = new RatingDialogListener();
        listener.OnNeutralClicked += (_, _) => Log.Guard(OnRemindMeLater);
        listener.OnCancelClicked += (_, _) => Log.Guard(OnRemindMeLater);
        listener.OnNegativeClicked += (_, _) => Log.Guard(OnNeverRemind);
        listener.OnPositiveClicked += (_, answer) => Follow(answer.Rating);
        AndroidAppRating.ShowRatingDialog(
            LocalizationController.Get(Keys + "enjoying_title", "Enjoying {0}?", LocalizationController.ProductName)!,
            Text("enjoying_message"), Text("enjoying_positive_button"), Text("enjoying_negative_button"),
            Text("enjoying_neutral_button"), listener);
    });

    private void Follow(int stars)
    {
        if (stars == 0)
        {
            NativePopups.Notify("", Text("notify_message"), Text("notify_button"), ShowRatingPopup);
            return;
        }
        Log.Guard(OnRated);
        if (stars < LeastGoodRating)
        {
            NativePopups.Notify("", Text("email_question_message"), Text("email_question_button"), null);
            return;
        }
        NativePopups.Question(
            Text("review_title"), Text("review_message"), Text("review_positive_button"), AppRatingController.OpenStore,
            Text("review_negative_button"), null);
    }

    private static string Text(string key) => LocalizationController.Get(Keys + key);
}
