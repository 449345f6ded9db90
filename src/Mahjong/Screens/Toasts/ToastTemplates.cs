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
        var (group, banner) = AddBanner("Notice", 1000);
        group.Object.Add<BlackNotificationSystem>(toast =>
        {
            toast.wholeNotificationCanvasGroup = group;
            toast.icon = banner.AddIcon("info", Anchor.Center, -432, 0, 56, Look.Color("honeyLight"));
            toast.notificationText = AddText(banner, 26, 820, Text);
        });

        var (loadingGroup, loadingBanner) = AddBanner("Loading", 620);
        loadingGroup.Object.Add<LoadingNotificationSystem>(toast =>
        {
            toast.wholeNotificationCanvasGroup = loadingGroup;
            loadingBanner.FitToLine(38, 62, spacing: 48);
            toast.spinnerImage = loadingBanner.AddPart("spinner", Anchor.Center, 0, 0);
            toast.notificationText = AddText(loadingBanner, 0, 440, Text with { Size = 42 });
        });
    }

    private static (CanvasGroup Group, UiRect Banner) AddBanner(string name, float width)
    {
        var canvas = ScreenLayer.Toasts.AddCanvas(name);
        canvas.TakesInput = false;
        var group = canvas.Object.Add<CanvasGroup>(group => group.Alpha = 0);
        return (group, canvas.Rect.AddPart("toast", Anchor.Center, 0, 0, width, Height).Rect);
    }

    private static LocalizedText AddText(UiRect banner, float x, float width, TextStyle style) =>
        banner.AddLabel("", style, Anchor.Center, x, 0, width, Height).Object.Add<LocalizedText>();
}
