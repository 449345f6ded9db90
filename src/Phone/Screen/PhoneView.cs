/*
 * Start puts this component on the phone's layer and gives the banner, status bar, download and
 * notice views canvases of their own. From then on each late frame compares the screen's top sheet
 * with the one last drawn. Only a change destroys the old picture and builds a new one.
 */
using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>Draws what the phone shows over the app, and hands it the back key.</summary>
public sealed class PhoneView : Component
{
    /// <summary>The phone measures in half dp, whatever its display.</summary>
    internal const float UnitsPerDp = 2;

    private PhoneSheet? shown;
    private SceneObject? picture;

    /// <summary>Start hook.</summary>
    public static void Start()
    {
        var layer = Game.PhoneLayer;
        Measure(layer.Canvas);
        layer.Canvas.Object.Add<PhoneView>();
        layer.Keyboard.BackPressed += () => Device.Current.Screen.Top?.GoBack();

        var beside = AddCanvasBesideApp("Phone, beside the app", order: -2);
        beside.Add<FooterView>();
        beside.Add<MrecView>();
        beside.Add<StatusBarView>();
        beside.Add<DownloadView>();
        AddCanvasBesideApp("Notice", order: -1).Add<NoticeView>();
    }

    /// <summary>Runs late, so that what a frame asked for takes the next input.</summary>
    protected override void OnLateFrame()
    {
        var top = Device.Current.Screen.Top;
        if (top != shown)
        {
            Show(top);
        }
    }

    /// <summary>
    /// A sheet that comes back to the top is drawn anew, since its picture was destroyed when
    /// another covered it.
    /// </summary>
    private void Show(PhoneSheet? sheet)
    {
        // Set before drawing, so that a sheet whose drawing throws is not tried again each frame.
        shown = sheet;
        picture?.Destroy();
        picture = sheet is null ? null : Game.Scenes.Build(() => Draw(sheet));
    }

    private SceneObject Draw(PhoneSheet sheet)
    {
        var display = UiRect.Create(sheet.GetType().Name, Object).Stretch();
        var (safe, scale) = (Game.Display.SafeArea, display.Canvas!.ScaleFactor);
        // The safe area is in pixels, the margins in canvas units: at a scale of 1.5, 30 pixels
        // become 20 units.
        var safeArea = UiRect.Create("Safe area", display.Object).Stretch(
            safe.XMin / scale, safe.YMin / scale,
            (Game.Display.Width - safe.XMax) / scale, (Game.Display.Height - safe.YMax) / scale);
        sheet.Draw(display, safeArea);
        // The sheet may have added a shade to the display after this area was created; the shade
        // must stay behind the content.
        safeArea.Object.MoveToFront();
        display.Object.Add<CanvasGroup>(group => group.Alpha = 0).FadeTo(1, Motion.Fade).InRealTime();
        return display.Object;
    }

    private static SceneObject AddCanvasBesideApp(string name, int order)
    {
        var carrier = new SceneObject(name);
        carrier.KeepAcrossScenes();
        Measure(carrier.Add<Canvas>(canvas =>
        {
            canvas.SortingLayer = SortingLayer.Phone;
            canvas.Order = order;
        }));
        return carrier;
    }

    /// <summary>
    /// A display 1080 pixels wide with 3 pixels per dp becomes 1080 * 2 / 3 = 720 units wide.
    /// </summary>
    private static void Measure(Canvas canvas) =>
        canvas.ReferenceSize = Game.Display.Size * UnitsPerDp / Game.Display.PixelsPerDp;
}
