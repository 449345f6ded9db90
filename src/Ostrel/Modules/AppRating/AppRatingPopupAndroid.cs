/*
 * Asks for a rating in the way of the platform the game runs on. AppRatingPopupFactory picks the
 * implementation, and its owner subscribes to the three events to remember the answer. On Android,
 * RatingDialogListener turns the plugin's calls into events, which AppRatingPopupAndroid passes on
 * as reminders or refusals or, for chosen stars, follows up with a second dialog. The iOS prompt
 * reports only a reminder, and the editor's reports nothing.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>The platform's own question for a rating. Answers may arrive on any thread.</summary>
public interface IAppRatingPopup
{
    event Action? OnRated;
    event Action? OnNeverRemind;
    event Action? OnRemindMeLater;

    void ShowRatingPopup();
}

internal static class AppRatingPopupFactory
{
    /// <summary>
    /// Anything that is neither Android nor iOS gets the editor's alert.
    /// </summary>
    public static IAppRatingPopup CreateImplementation() =>
        Native.IsAndroid ? new AppRatingPopupAndroid()
        : Native.IsIos ? new AppRatingPopupIos()
        : new AppRatingPopupEditor();
}

/// <summary>Android's dialog with stars, and what follows on them.</summary>
public sealed class AppRatingPopupAndroid : IAppRatingPopup
{
    private const string Keys = "kt_android_rating_popup_";
    /// <summary>
    /// With 4, ratings of 4 and 5 lead to the store question, and 1 to 3 to the message about
    /// email.
    /// </summary>
    private const int LeastGoodRating = 4;

    public event Action? OnRated;
    public event Action? OnNeverRemind;
    public event Action? OnRemindMeLater;

    private static Log Log => Game.Current.Log;

    public void ShowRatingPopup() => ThreadManager.Instance.RunOnMainThread(() =>
    {
        // Each showing gets its own listener, so handlers do not pile up when the dialog is shown
        // again.
        var listener = new RatingDialogListener();
        listener.OnNeutralClicked += (_, _) => Log.Guard(OnRemindMeLater);
        // Cancelling counts as postponing, not as refusing for good.
        listener.OnCancelClicked += (_, _) => Log.Guard(OnRemindMeLater);
        listener.OnNegativeClicked += (_, _) => Log.Guard(OnNeverRemind);
        // The stars come with the confirmation; changes before it are not listened to here.
        listener.OnPositiveClicked += (_, answer) => Follow(answer.Rating);
        AndroidAppRating.ShowRatingDialog(
            LocalizationController.Get(Keys + "enjoying_title", "Enjoying {0}?", LocalizationController.ProductName)!,
            Text("enjoying_message"), Text("enjoying_positive_button"), Text("enjoying_negative_button"),
            Text("enjoying_neutral_button"), listener);
    });

    private void Follow(int stars)
    {
        // Confirming with no stars is not a rating: OnRated stays silent, and the notice gets
        // ShowRatingPopup as its action, to ask again.
        if (stars == 0)
        {
            NativePopups.Notify("", Text("notify_message"), Text("notify_button"), ShowRatingPopup);
            return;
        }
        // Raised for any number of stars and before the next dialog, so a player who then declines
        // the store review still counts as having rated.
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

    /// <summary>
    /// Completes the key, so "notify_button" looks up "kt_android_rating_popup_notify_button".
    /// </summary>
    private static string Text(string key) => LocalizationController.Get(Keys + key);
}

/// <summary>The review prompt of iOS, which never tells what the player did with it.</summary>
public sealed class AppRatingPopupIos : IAppRatingPopup
{
    /// <summary>
    /// The empty accessors satisfy the interface but keep no handler, so subscribing has no effect.
    /// </summary>
    public event Action? OnRated { add { } remove { } }
    public event Action? OnNeverRemind { add { } remove { } }
    public event Action? OnRemindMeLater;

    public void ShowRatingPopup()
    {
        NativeRating.ShowRatingPopup();
        // Raised right after the call, without waiting for the player. AppRatingModule stores the
        // time and holds its automatic question back until more than a day has passed.
        Game.Current.Log.Guard(OnRemindMeLater);
    }
}

/// <summary>Tells developers that a player would be asked now.</summary>
public sealed class AppRatingPopupEditor : IAppRatingPopup
{
    /// <summary>
    /// No answer leaves the editor's version, so showing it does not change what AppRatingModule
    /// has stored about answers.
    /// </summary>
    public event Action? OnRated { add { } remove { } }
    public event Action? OnNeverRemind { add { } remove { } }
    public event Action? OnRemindMeLater { add { } remove { } }

    public void ShowRatingPopup() =>
        EditorUiDialog.Alert(nameof(AppRatingPopupEditor), nameof(ShowRatingPopup), ("OK", null));
}

/// <param name="rating">The stars chosen.</param>
public sealed class OnRatingChangedEventArgs(int rating) : EventArgs
{
    public int Rating => rating;
}

/// <inheritdoc cref="OnRatingChangedEventArgs"/>
public sealed class OnPositiveClickedEventArgs(int rating) : EventArgs
{
    public int Rating => rating;
}

/// <summary>Hears what a player does in the rating dialog.</summary>
public sealed class RatingDialogListener() : JavaProxy("com.hollin.android.nativeplugins.IRatingDialogListener")
{
    public event EventHandler<OnRatingChangedEventArgs>? OnRatingChanged;
    public event EventHandler? OnNegativeClicked;
    public event EventHandler? OnNeutralClicked;
    public event EventHandler<OnPositiveClickedEventArgs>? OnPositiveClicked;
    public event EventHandler? OnCancelClicked;

    public void onRatingChanged(int rating) => OnRatingChanged?.Invoke(this, new OnRatingChangedEventArgs(rating));

    /// <summary>
    /// The rating travels in the event's arguments, and AppRatingPopupAndroid chooses the next
    /// dialog by it.
    /// </summary>
    public void onPositiveClicked(int rating) =>
        OnPositiveClicked?.Invoke(this, new OnPositiveClickedEventArgs(rating));

    public void onNegativeClicked() => OnNegativeClicked?.Invoke(this, EventArgs.Empty);

    public void onNeutralClicked() => OnNeutralClicked?.Invoke(this, EventArgs.Empty);

    public void onCancelClicked() => OnCancelClicked?.Invoke(this, EventArgs.Empty);
}
