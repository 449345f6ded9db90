/*
 * Lets the player choose stars and tells the Java listener by method name what he does. A choice
 * of stars is told at once and leaves the dialog open; the three buttons and GoBack go through
 * Answer, which closes it. Only the positive answer carries the number of stars.
 */
using Engine;
using Kit;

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
        // A choice of 0 becomes 1 and one of 9 becomes 5, so Stars is 0 only before the first
        // choice.
        Stars = Math.Clamp(stars, 1, MostStars);
        listener.Answer("onRatingChanged", Stars);
    }

    public void ChoosePositive() => Answer("onPositiveClicked", Stars);

    public void ChooseNegative() => Answer("onNegativeClicked");

    public void ChooseNeutral() => Answer("onNeutralClicked");

    public override void GoBack() => Answer("onCancelClicked");

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        const float pitch = 144;
        const float starSize = 124;
        var panel = PhonePanel.AddDialog(display, safeArea);
        panel.AddHeading(Title);
        panel.AddMessage(Message);
        var row = panel.Rows.AddRoom(starSize);
        // Assigned before it is filled because the click handlers reach it through ShowStars; they
        // use the variable, and so see the full array later.
        Image[] stars = [];
        stars = Enumerable.Range(1, MostStars).Select(number =>
        {
            // Centres the row on its middle star: numbers 1 to 5 give -288, -144, 0, 144 and 288.
            var x = (number - (MostStars + 1) / 2f) * pitch;
            var star = row.AddPart("star-empty", Anchor.Center, x, 0, starSize, starSize, name: $"Star {number}");
            star.CatchesHits = true;
            star.Object.Add<Button>().Clicked = () =>
            {
                ChooseStars(number);
                ShowStars();
            };
            return star;
        }).ToArray();
        ShowStars();
        panel.AddButtons((PositiveText, ChoosePositive), (NeutralText, ChooseNeutral), (NegativeText, ChooseNegative));

        void ShowStars()
        {
            for (var i = 0; i < MostStars; i++)
            {
                // The index is one less than the star's number, so with 3 stars chosen the indices
                // 0 to 2 are full.
                stars[i].Sprite = Look.Sprite(i < Stars ? "star-full" : "star-empty");
            }
        }
    }

    private void Answer(string method, params object?[] arguments)
    {
        // Closes first, so that the dialog is already gone when the listener reacts, for instance
        // by showing another.
        Close();
        listener.Answer(method, arguments);
    }
}
