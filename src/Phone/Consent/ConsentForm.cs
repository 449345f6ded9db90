/*
 * Draws the consent sheet and keeps the player's choice. Both buttons end in Answer, which fills
 * the record shared with the consent plugin, stores it and closes the sheet.
 */
using Engine;
using Kit;

namespace Phone;

/// <summary>Asks the player whether ads may use personal data. The back key leaves everything as it was.</summary>
public sealed class ConsentForm : PhoneSheet
{
    private readonly ConsentRecord record;
    private readonly Action closed;

    internal ConsentForm(ConsentRecord record, Action closed) => (this.record, this.closed) = (record, closed);

    public void Allow() => Answer(true);

    public void Refuse() => Answer(false);

    /// <summary>
    /// Runs the callback with or without an answer, so whoever waits for the form also hears of a
    /// dismissal.
    /// </summary>
    public override void Close()
    {
        base.Close();
        closed();
    }

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        var panel = PhonePanel.AddSheet(display, safeArea);
        panel.AddHeading(Words.Get("ma_phone_consent_title"));
        panel.AddMessage(Words.Get("ma_phone_consent_text"));
        panel.AddButtons((Words.Get("ma_phone_allow"), Allow), (Words.Get("ma_phone_dont_allow"), Refuse));
    }

    private void Answer(bool isGiven)
    {
        (record.Need, record.IsGiven) = (ConsentNeed.Obtained, isGiven);
        // Must come before Close, whose callback may lead the app to ask for the new answer.
        record.Write();
        Close();
    }
}
