/*
 * Draws a question with a title and a note in one row of fixed height; the base class receives the
 * callback for the answer.
 */
namespace Phone;

/// <summary>Offers a newer version of the app.</summary>
public sealed class UpdateOffer : PhoneQuestion
{
    internal UpdateOffer(Action<bool?> answer) : base(answer)
    {
    }

    internal const float TitleSize = 54;
    internal const float Height = 190;

    public required string Note { get; init; }

    private protected override void DrawQuestion(PhonePanel panel) =>
        panel.Rows.AddRoom(Height).AddAppMessage(TitleSize, Text, Note);
}
