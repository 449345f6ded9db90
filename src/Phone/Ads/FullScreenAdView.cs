/*
 * Shows an open FullScreenAd and keeps the picture in step with it. OnCreated builds the parts
 * once and OnFrame then refreshes them from the ad's own clock and state. Taps and buttons only
 * call the ad's Click, GoBack and Close, and OnFrame picks up what has changed. Ad and Room must
 * be set before the component is created, as FullScreenAd.Draw does in the initializer.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>What a player sees of a full-screen advertisement. It says in words that it is none.</summary>
internal sealed class FullScreenAdView : Component, IPointerClick
{
    private const float BarWidth = 800;

    private Label countdown = null!;
    /// <summary>
    /// Stays null for an advertisement without a reward, where closing early loses nothing.
    /// </summary>
    private Label? warning;
    private Image bar = null!;
    private UiRect question = null!;
    /// <summary>
    /// No count of seconds is negative, so the first OnFrame is sure to write the countdown.
    /// </summary>
    private int shownSeconds = -1;

    public FullScreenAd Ad { get; init; } = null!;
    public UiRect Room { get; init; } = null!;

    private static Color Ivory => Look.Color("ivory");

    private static TextStyle Headline => Style.OnBackdrop with { Shade = Color.Parse("#12344f") };

    /// <summary>Hears of every tap for which nothing else on it is meant.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        // While the question is open, a tap that reaches this component does not count as a click
        // on the advertisement.
        if (!Ad.IsAsking)
        {
            Ad.Click();
        }
    }

    protected override void OnCreated()
    {
        AddPicture();
        AddMark();
        // GoBack, not Close: it asks first while a reward can still be lost, and closes at once
        // otherwise.
        Room.AddRoundButton("button-close", "close", Anchor.TopRight, -110, -114, 112).Clicked = Ad.GoBack;
        bar = Room.AddProgressBar(Anchor.Bottom, 0, 180, BarWidth);
        countdown = Room.AddLabel("", Headline with { Size = 56 }, Anchor.Bottom, 0, 260, 900, 80, "Countdown");
        if (Ad.IsRewarded)
        {
            warning = Room.AddText(
                "WatchVideoWarning", Style.Body with { Size = 38, Color = Ivory }, Anchor.Bottom, 0, 98, 960, 100);
        }
        // The question has to exist before OnFrame runs, which switches it on or off.
        AddQuestion();
        OnFrame();
    }

    protected override void OnFrame()
    {
        bar.FillAmount = Ad.Progress;
        // IsAsking turns false by itself when the time is over, so an unanswered question
        // disappears once there is nothing left to lose.
        question.Object.SetActive(Ad.IsAsking);
        warning?.Object.SetActive(Ad.SecondsLeft > 0);
        // Rounded up, so 4.2 seconds left shows 5, and 0 appears only when the time is really over
        // and the reward is due.
        var seconds = (int)Math.Ceiling(Ad.SecondsLeft);
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            countdown.Text = !Ad.IsRewarded ? seconds.ToString(CultureInfo.InvariantCulture)
                : seconds > 0 ? Words.Get("ma_phone_ad_reward_in", seconds)
                : Words.Get("ma_phone_ad_reward_ready");
        }
    }

    /// <summary>Covers the display, whatever its shape.</summary>
    private void AddPicture()
    {
        var display = Object.Rect!;
        var size = Look.Part("ad-full").body;
        // The larger ratio fills both directions: a 1000 by 2000 picture on a 1080 by 2400 display
        // grows by 1.2 to 1200 by 2400, and 60 units hang over on each side.
        size *= MathF.Max(display.Width / size.X, display.Height / size.Y);
        var picture = display.AddPart("ad-full", Anchor.Center, 0, 0, size.X, size.Y);
        picture.CatchesHits = true;
        // Puts the picture behind what the display already holds.
        picture.Object.SiblingIndex = 0;
        Room.AddLabel(AdParts.Company, Headline with { Size = 108 }, Anchor.Center, 0, -454, 1000, 130);
        Room.AddText(
            AdParts.CompanyLineKey, Style.Strong with { Size = 48, Color = Ivory }, Anchor.Center, 0, -552, 960, 70);
    }

    private void AddMark()
    {
        var plate = Room.AddPart("toast", Anchor.Top, -87, -118, 810, 132).Rect;
        plate.AddIcon("phone", Anchor.Left, 70, 0, 62, Look.Color("honeyLight"));
        var title = Style.Number with { Size = 50, Color = Ivory, Alignment = TextAlignment.Left };
        plate.AddText("ma_phone_ad", title, Anchor.Left, 443, 22, 650, 60);
        var note = Style.Body with { Size = 35, Color = Ivory, Alignment = TextAlignment.Left, Wraps = false };
        plate.AddText("ma_phone_ad_note", note, Anchor.Left, 443, -30, 650, 50);
    }

    private void AddQuestion()
    {
        question = UiRect.Create("Question", Room.Object).Stretch();
        var panel = PhonePanel.AddDialog(question, question);
        panel.AddMessage(Words.Get("ma_phone_ad_close_question"));
        // The question shows only while a reward can be lost, so GoBack takes it away and the
        // video goes on, whereas Close ends the advertisement without the reward.
        panel.AddButtons((Words.Get("ma_phone_ad_keep_watching"), Ad.GoBack), (Words.Get("hv_button_close"), Ad.Close));
        question.Object.SetActive(false);
    }
}
