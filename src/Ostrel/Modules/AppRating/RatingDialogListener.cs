/*
 * Turns the calls of a Java rating dialog into C# events, one event for each callback. Arguments
 * are passed on unchanged and on the calling thread, and a call without subscribers is dropped.
 */
using Phone;

namespace Ostrel;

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

    /// <summary>
    /// The compiler cannot compare these small-letter names with the Java interface, which is known
    /// here only by a string, so they have to be kept in step by hand.
    /// </summary>
    public void onRatingChanged(int rating) => OnRatingChanged?.Invoke(this, new OnRatingChangedEventArgs(rating));

    /// <summary>
    /// Carries the stars itself, so a subscriber need not remember the last OnRatingChanged.
    /// </summary>
    public void onPositiveClicked(int rating) =>
        OnPositiveClicked?.Invoke(this, new OnPositiveClickedEventArgs(rating));

    public void onNegativeClicked() => OnNegativeClicked?.Invoke(this, EventArgs.Empty);

    public void onNeutralClicked() => OnNeutralClicked?.Invoke(this, EventArgs.Empty);

    public void onCancelClicked() => OnCancelClicked?.Invoke(this, EventArgs.Empty);
}
