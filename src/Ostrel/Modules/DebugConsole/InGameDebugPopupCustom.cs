using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>A small card that counts the log's messages and opens them when it is tapped. It comes up at an error, and
/// can be dragged out of the way.</summary>
public sealed class InGameDebugPopupCustom : Component, IPointerDrag
{
    private readonly InGameDebugLogManagerCustom logs;
    private InGameDebugLogWindow? window;
    private UiRect? card;
    private Label[] counts = [];
    private int shownVersion = -1;

    private InGameDebugPopupCustom(InGameDebugLogManagerCustom logs) => this.logs = logs;

    internal static InGameDebugPopupCustom Create(InGameDebugLogManagerCustom logs)
    {
        var canvas = ScreenLayer.DebugConsole.AddLastingCanvas("Log popup");
        // In front of the strip with the advertisement, where it keeps nobody from playing.
        canvas.SortingLayer = SortingLayer.Phone;
        return canvas.Object.Add(new InGameDebugPopupCustom(logs));
    }

    /// <summary>Brings the card up, unless the tester is reading the log.</summary>
    public void ShowIfHidden()
    {
        if (window is not { Object.IsActive: true })
        {
            Show();
        }
    }

    /// <summary>Opens the log.</summary>
    public void PressedButton()
    {
        Hide();
        window ??= InGameDebugLogWindow.Create(logs, closed: Show);
        window.Open();
    }

    public void OnDrag(PointerEvent e) => card!.AnchoredPosition += e.Delta / card.Canvas!.ScaleFactor;

    protected override void OnFrame()
    {
        if (logs.TakeWishForPopup())
        {
            ShowIfHidden();
        }
        if (card is { Object.IsActive: true } && shownVersion != logs.Version)
        {
            shownVersion = logs.Version;
            foreach (var (place, level) in LevelMarks.Levels.Index())
            {
                counts[place].Text = $"{logs.Count(level)}";
            }
        }
    }

    private void Show()
    {
        card ??= Build();
        card.Object.SetActive(true);
    }

    private void Hide() => card?.Object.SetActive(false);


    private UiRect Build()
    {
        const float start = 54;
        const float pitch = 156;
        const float markSize = 44;
        var card = Object.Rect!.AddPart("panel-plain", Anchor.Bottom, 0, 56, 608, 80, 0.45f, "Log popup").Rect;
        card.Object.Get<Image>()!.CatchesHits = true;
        card.Object.Add<Button>().Clicked = PressedButton;
        var style = Style.Strong with { Size = 34, Alignment = TextAlignment.Left };
        counts = LevelMarks.Levels.Select((level, place) =>
        {
            card.AddLevelMark(Anchor.Left, start + place * pitch, level);
            return card.AddLabel("0", style, Anchor.Left, start + place * pitch + markSize / 2 + 54, 0, 84, 60);
        }).ToArray();
        card.AddRoundButton("button-close", "close", Anchor.Right, -44, 0, 64, 32).Clicked = Hide;
        return card;
    }
}
