namespace Phone;

/// <summary>The phone's dialog that asks for one to five stars.</summary>
public sealed class RatingDialog : PhoneSheet
{
    public const int MostStars = 5;

    private readonly JavaProxy listener;

    internal RatingDialog(JavaProxy listener) => this.listener = listener;

    public string Title { get; internal init; } = "";
    public string Message { get; internal init; } = "";
    public string PositiveText { get; internal init; } = "";
    public string NegativeText { get; internal init; } = "";
    public string NeutralText { get; internal init; } = "";

    /// <summary>The stars chosen so far; 0 before the first choice.</summary>
    public int Stars { get; private set; }

    public void ChooseStars(int stars)
    {
        Stars = Math.Clamp(stars, 1, MostStars);
        listener.Answer("onRatingChanged", Stars);
    }

    public void ChoosePositive() => Answer("onPositiveClicked", Stars);

    public void ChooseNegative() => Answer("onNegativeClicked");

    public void ChooseNeutral() => Answer("onNeutralClicked");

    public override void GoBack() => Answer("onCancelClicked");

    private void Answer(string method, params object?[] arguments)
    {
        Close();
        listener.Answer(method, arguments);
    }
}
