/*
 * Turns the callbacks of a Java review flow into C# events, on the thread that calls; without a
 * subscriber a callback does nothing.
 */
using Phone;

namespace Ostrel;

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

    /// <summary>
    /// The code is handed on as it comes, with no meaning given to it here.
    /// </summary>
    public void onRatingError(int errorCode) => OnRatingError?.Invoke(this, new OnRatingErrorEventArgs(errorCode));

    public void onNoAppStoreInstalled() => OnNoAppStoreInstalled?.Invoke(this, EventArgs.Empty);
}
