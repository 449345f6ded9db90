/*
 * Simulates a device for developers: a list of devices is loaded, a choice is made through public
 * fields, and DeviceWithSafeArea applies it. That call sets the current device first, then its
 * safe area and frame picture. The frame's visibility follows showOverlay on the next frame, while
 * the outline follows showSafeArea at each draw. A second, simpler drawable outlines the safe area
 * of the real display from DeviceNotchUtility and shares no state with the tool.
 */
using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>Lays the frame of a known device over the game and outlines its safe area, for developers.</summary>
public sealed class SafeAreaTool : Drawable
{
    private const string Folder = "Ostrel/Utilities/SafeArea/";
    private const string OverlayFolder = Folder + "Overlays/Android/";

    /// <summary>
    /// Has both orientations, so that SetSafeArea can index it like a real device, and no picture,
    /// so that LoadOverlay leaves it alone.
    /// </summary>
    private static readonly SafeAreaDevice None = new(
        "None", null, 0, 0, 160, [new("Portrait", 0, 0, 0, 0), new("Landscape", 0, 0, 0, 0)]);

    private Image overlay = null!;
    /// <summary>
    /// Lets OnFrame act only when showOverlay has changed, so that the picture is not loaded again
    /// every frame.
    /// </summary>
    private bool prevShowOverlay;

    public Rect safeArea;
    public bool showSafeArea;
    public bool showOverlay;
    public bool isLandscape;

    /// <summary>Place in <see cref="devicesList"/>; the first one is no device at all.</summary>
    public int deviceChoice;

    public Color lineColor = new(1, 0, 1);
    public float lineThickness = 8;

    public SafeAreaTool() => SortingLayer = SortingLayer.Overlay;

    public SafeAreaDevice currentDevice { get; private set; } = None;

    /// <summary>The choice that is shown now.</summary>
    public int prevDeviceChoice { get; private set; }

    /// <summary>
    /// Holds the empty device from the start, so that choice 0 is valid before the database is
    /// loaded.
    /// </summary>
    public List<SafeAreaDevice> devicesList { get; } = [None];

    public IEnumerable<string> deviceNames => devicesList.Select(device => device.DeviceName);

    public void LoadDatabase()
    {
        // Clearing first keeps a second load from doubling the entries, and the empty device must
        // go back to place 0, where DefaultNoneDevice looks for it.
        devicesList.Clear();
        devicesList.Add(None);
        devicesList.AddRange(Game.Assets.Get<SafeAreaDatabase>(Folder + "AndroidDatabase.json").Devices);
    }

    /// <summary>Plays the chosen device and returns its safe area.</summary>
    public Rect DeviceWithSafeArea()
    {
        prevDeviceChoice = deviceChoice;
        safeArea = SetSafeArea();
        // Must follow SetSafeArea, since it takes path and size from currentDevice.
        LoadOverlay();
        return safeArea;
    }

    /// <summary>Takes the chosen device and returns its safe area.</summary>
    public Rect SetSafeArea()
    {
        // The choice must lie within the list, from 0 to its count less one; otherwise this
        // throws.
        currentDevice = devicesList[deviceChoice];
        // Chosen by place, not by the Orientation text: entry 0 must be upright and entry 1 lying.
        var area = currentDevice.SafeArea[isLandscape ? 1 : 0];
        return new Rect(area.X, area.Y, area.W, area.H);
    }

    /// <summary>Plays no device and returns the whole display.</summary>
    public Rect DefaultNoneDevice()
    {
        // deviceChoice itself is not reset, although the device played is the one at place 0.
        prevDeviceChoice = deviceChoice;
        currentDevice = devicesList[0];
        isLandscape = showSafeArea = showOverlay = false;
        // The image is made in OnCreated, so this method must not be called before that.
        overlay.Sprite = null;
        overlay.Enabled = false;
        // Only returned, not stored: safeArea keeps its last value, which is not drawn while
        // showSafeArea is off.
        return new Rect(0, 0, Game.Display.Width, Game.Display.Height);
    }

    protected override void OnCreated()
    {
        Object.KeepAcrossScenes();
        var canvas = new SceneObject("Device frame", Object).Add<Canvas>();
        // The frame covers the game, so its canvas must let input through to what lies below.
        canvas.TakesInput = false;
        overlay = UiRect.Create("Picture", canvas.Object).Object.Add<Image>(image => image.Enabled = false);
    }

    protected override void OnFrame()
    {
        if (showOverlay != prevShowOverlay)
        {
            prevShowOverlay = showOverlay;
            if (showOverlay)
            {
                // Loads before enabling, so that the picture of the current device is in place
                // when the image appears.
                LoadOverlay();
            }
            overlay.Enabled = showOverlay;
        }
    }

    protected override void Draw(DrawList list)
    {
        if (showSafeArea)
        {
            safeArea.OutlineRect(list, lineColor, lineThickness);
        }
    }

    private void LoadOverlay()
    {
        if (currentDevice.OverlayPath is not { } path)
        {
            return;
        }
        var picture = new VectorPicture(OverlayFolder + path);
        overlay.Sprite = picture.ToSprite();
        overlay.Rect.Place(new Vector2(0.5f), picture.Size, Vector2.Zero);
        // The one upright picture serves both orientations, turned by a quarter when lying.
        overlay.Object.LocalAngles = new Vector3(0, 0, isLandscape ? 90 : 0);
        overlay.Object.GetFromParents<Canvas>()!.ReferenceSize = new Vector2(currentDevice.Width, currentDevice.Height);
    }
}

/// <summary>Outlines the part of the display that no notch touches, for developers.</summary>
public sealed class SafeAreaObjectVisualizer : Drawable
{
    private const float LineThickness = 8;
    private static readonly Color LineColor = new(1, 0, 1);

    private Rect usable;

    public SafeAreaObjectVisualizer() => SortingLayer = SortingLayer.Overlay;

    /// <summary>
    /// Measured once at the start, so a later turn of the display does not change the outline.
    /// Notches on the right and top are subtracted from the display's size because the origin is at
    /// the bottom left.
    /// </summary>
    protected override void OnStarted() => usable = Rect.FromCorners(
        new(DeviceNotchUtility.LeftNotchWidth, DeviceNotchUtility.BottomNotchHeight),
        new(Game.Display.Width - DeviceNotchUtility.RightNotchWidth,
            Game.Display.Height - DeviceNotchUtility.TopNotchHeight));

    protected override void Draw(DrawList list) => usable.OutlineRect(list, LineColor, LineThickness);
}
