/*
 * Builds the popup that follows a lost level and lets it listen for the end of each game;
 * EnablePanel itself ignores the games that were won. The card's layout depends on whether a
 * revival is available. The control for looking at the board is added beside the container, as the
 * container is hidden while it is held.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the panel after a lost level is built.</summary>
public static class ReviveTemplates
{
    private const float ButtonWidth = 720;

    /// <summary>How much of the control shows that uncovers the board, while it is held.</summary>
    private const float HeldAlpha = 0.8f;

    public static ReviveAndGameOverPanel Build(MahjongEventsManager events)
    {
        var panel = PanelTemplate.BuildDarkPopup<ReviveAndGameOverPanel>("Revive", ScreenLayer.Panels, revive =>
        {
            // What lies beside the container must go with it.
            revive.disableParentCanvas = true;
            revive.background.Color = Color.Parse("#2b100c").WithAlpha(0.76f);
            revive.adIcon = Kit.Build.Icon("video");
            revive.tapGuard = revive.container.Parent!.Add<TapGuard>();
            // Decides the wording, the card's height and the buttons alike, so these have to
            // change together.
            var isOffered = GameManager.Get!.IsReviveAvailable();
            var card = revive.AddCard(
                isOffered ? "ma_revive_title" : "ma_revive_over_title", y: 40, height: isOffered ? 900 : 740,
                "ribbon-persimmon");
            card.AddPart("glow", Anchor.Top, 0, -268, 500, 500).Object.SiblingIndex = 0;
            card.AddPart("chest-slot", Anchor.Top, 0, -268, 236, 236);
            revive.reviveTimerImage = card.AddPart("chest-slot-ring", Anchor.Top, 0, -268, 236, 236);
            revive.reviveTimerImage.FillFrom = FillFrom.Clockwise;
            card.AddIcon("heart-pic", Anchor.Top, 0, -272, 132, Color.White);
            card.AddText(isOffered ? "ma_revive_text" : "ma_revive_over_text", Style.Strong, Anchor.Top, 0, -456, 780, 110);
            revive.reviveButton = card.AddButton(
                "primary", "ma_revive_button", "video", Anchor.Top, 0, -594, ButtonWidth);
            // The button is built even when no revival is offered, because the panel's OnStarted
            // adds a listener to it in either case.
            revive.reviveButton.Object.SetActive(isOffered);
            // Without an offer, restarting becomes the main choice and moves up from -758 to -594,
            // the place of the hidden button.
            revive.restartButton = card.AddButton(
                isOffered ? "quiet" : "primary", "ma_revive_restart", null, Anchor.Top, 0, isOffered ? -758 : -594,
                ButtonWidth, 112);
            AddPeekControl(revive);
        });
        events.onGameEnded.Listen(panel.EnablePanel);
        return panel;
    }

    private static void AddPeekControl(ReviveAndGameOverPanel panel)
    {
        // Must not be the container: OnMouseDownUI switches that off, and a control inside it
        // would vanish under the player's finger.
        var root = panel.container.Parent!.Rect!;
        var vignette = root.AddPart("vignette", Anchor.Center, 0, 0);
        vignette.Rect.Stretch();
        vignette.Object.SetActive(false);
        panel.vignetteGradient = vignette.Object;
        var control = root.AddPart("toast", Anchor.Bottom, 0, 208, 660, 124);
        control.CatchesHits = true;
        // Starts unseen; the panel's ShowPanel and HidePanel fade this group in and out.
        panel.peekControl = control.Object.Add<CanvasGroup>(group => group.Alpha = 0);
        control.Rect.FitToLine(51, 67, spacing: 38);
        control.Rect.AddIcon("eye", Anchor.Center, 0, 0, 58, Look.Color("honeyLight"));
        control.Rect.AddText(
            "ma_revive_peek", Style.Button with { Size = 46, Color = Look.Color("ivory") }, Anchor.Center, 0, 0, 500, 122);
        control.Object.Add<PointerTrigger>(trigger =>
        {
            trigger.Pressed = () =>
            {
                control.SetAlpha(HeldAlpha);
                panel.OnMouseDownUI();
            };
            trigger.Released = () =>
            {
                control.SetAlpha(1);
                panel.OnMouseUpUI();
            };
        });
    }
}
