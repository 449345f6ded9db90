/*
 * Builds two banners, one for notices and one for loading, and hands their parts to the components
 * that fade them. AddBanner gives each a canvas of its own and a group with alpha 0, so nothing is
 * seen until a notification system fades it in. AddText makes an empty line, which gets its words
 * at each showing.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the short lines over the game are built.</summary>
public static class ToastTemplates
{
    private const float Height = 112;

    private static TextStyle Text => Style.Caption with
    {
        Color = Look.Color("ivory"),
        Alignment = TextAlignment.Center,
    };

    public static void Build()
    {
        var (group, banner) = AddBanner("Notice");
        group.Object.Add<BlackNotificationSystem>(toast =>
        {
            // AddBanner makes the banner 0 wide, so its width has to come from the line, whose
            // length changes with the text.
            banner.FitToLine(40, 74, spacing: 30);
            toast.wholeNotificationCanvasGroup = group;
            toast.icon = banner.AddIcon("info", Anchor.Center, 0, 0, 56, Look.Color("honeyLight"));
            toast.notificationText = AddText(banner, Text);
        });

        var (loadingGroup, loadingBanner) = AddBanner("Loading");
        loadingGroup.Object.Add<LoadingNotificationSystem>(toast =>
        {
            loadingBanner.FitToLine(38, 62, spacing: 48);
            toast.wholeNotificationCanvasGroup = loadingGroup;
            toast.spinnerImage = loadingBanner.AddPart("spinner", Anchor.Center, 0, 0);
            toast.notificationText = AddText(loadingBanner, Text with { Size = 42 });
        });
    }

    private static (CanvasGroup Group, UiRect Banner) AddBanner(string name)
    {
        var canvas = ScreenLayer.Toasts.AddCanvas(name);
        // The canvas stays in place while its banner is invisible, so it must let taps through to
        // the game.
        canvas.TakesInput = false;
        var group = canvas.Object.Add<CanvasGroup>(group => group.Alpha = 0);
        return (group, canvas.Rect.AddPart("toast", Anchor.Center, 0, 0, 0, Height).Rect);
    }

    private static LocalizedText AddText(UiRect banner, TextStyle style) =>
        banner.AddLabel("", style, Anchor.Center, 0, 0, 0, Height).Object.Add<LocalizedText>();
}
