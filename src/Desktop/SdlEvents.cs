using System.Runtime.InteropServices;
using Engine;
using Microsoft.Xna.Framework;
using Vector2 = System.Numerics.Vector2;

namespace Desktop;

/// <summary>
/// Hears the window's own events as they happen. Asking once a frame for the state of the mouse would miss a click that
/// begins and ends within that frame.
/// </summary>
internal sealed partial class SdlEvents : IDisposable
{
    private const string Library = "SDL2";
    private const string X11 = "x11";
    private const uint WindowEvent = 0x200;
    private const uint KeyDown = 0x300;
    private const uint TextInput = 0x303;
    private const uint MouseMotion = 0x400;
    private const uint MouseButtonDown = 0x401;
    private const uint MouseButtonUp = 0x402;
    private const uint MouseWheel = 0x403;
    private const uint FingerDown = 0x700;
    private const uint FingerUp = 0x701;
    private const uint FingerMotion = 0x702;
    private const uint TouchMouse = uint.MaxValue;
    private const byte LeftButton = 1;

    // Keys that are held while another one is pressed, the left and the right one alike.
    private const int Shift = 0x3;
    private const int Control = 0xC0;
    private const int Alt = 0x300;
    private const int Command = 0xC00;

    /// <summary>A trackpad tells its fingers as if the mouse made them; the mouse itself is heard already.</summary>
    private const long MouseTouch = -1;
    private const long NoFinger = long.MinValue;

    private readonly EventFilter filter;
    private readonly Input input;

    /// <summary>The system's numbers of the fingers that are down. The game counts fingers from 0.</summary>
    private readonly List<long> fingers = [];

    /// <summary>Turns a point of the window into display pixels.</summary>
    private readonly Func<Vector2, Vector2> toDisplay;

    /// <summary>Size of the window in the units of its events.</summary>
    private readonly Func<Vector2> windowSize;
    private Vector2 mouse;

    static SdlEvents() => NativeLibrary.SetDllImportResolver(
        typeof(SdlEvents).Assembly,
        static (name, assembly, path) => name != Library ? 0
            : OperatingSystem.IsWindows() ? NativeLibrary.Load("SDL2.dll", assembly, path)
            : OperatingSystem.IsMacOS() ? NativeLibrary.Load("libSDL2-2.0.0.dylib", assembly, path)
            : NativeLibrary.Load("libSDL2-2.0.so.0", assembly, path));

    public SdlEvents(Input input, Func<Vector2, Vector2> toDisplay, Func<Vector2> windowSize)
    {
        this.input = input;
        this.toDisplay = toDisplay;
        this.windowSize = windowSize;
        filter = Hear;
        SDL_AddEventWatch(filter, 0);
        SDL_StartTextInput();
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int EventFilter(nint data, nint sdlEvent);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate int ScreenLost(nint display);

    /// <summary>What happens to the window, by the numbers of the library.</summary>
    public enum WindowChange : byte
    {
        Shown = 1,
        Leave = 11,
        FocusGained = 12,
        FocusLost = 13,
        Minimized = 7,
        Restored = 9,
    }

    /// <summary>Raised inside the window's own loop, on the main thread.</summary>
    public event Action<WindowChange>? WindowChanged;

    /// <summary>Whether there is a screen on which the window can be seen.</summary>
    public static bool HasScreen => VideoDriver is not ("offscreen" or "dummy");

    public static string CopiedText
    {
        get
        {
            var text = SDL_GetClipboardText();
            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                SDL_free(text);
            }
        }
        set => SDL_SetClipboardText(value);
    }

    /// <summary>What windows may cover of each screen, the main one first.</summary>
    public static Rectangle[] Screens =>
        [.. Enumerable.Range(0, SDL_GetNumVideoDisplays()).Select(screen =>
        {
            SDL_GetDisplayUsableBounds(screen, out var bounds);
            if (bounds.IsEmpty)
            {
                // Some systems count a whole screen to the panel at its edge.
                SDL_GetDisplayBounds(screen, out bounds);
            }
            return bounds;
        })];

    private static string? VideoDriver => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver());

    /// <summary>Where the next window has to begin to lie where this one does. X11 counts from the frame, as long as a
    /// window is not shown; else all count from what it holds.</summary>
    public static Point CornerForNext(GameWindow window)
    {
        var corner = window.ClientBounds.Location;
        return VideoDriver == X11 && SDL_GetWindowBordersSize(window.Handle, out var top, out var left, out _, out _) == 0
            ? corner - new Point(left, top)
            : corner;
    }

    /// <summary>Hears that the screen is gone, on the main thread. The process ends as soon as the listener
    /// returns.</summary>
    public static void HearLostScreen(ScreenLost listener)
    {
        if (VideoDriver == X11)
        {
            XSetIOErrorHandler(listener);
        }
    }

    /// <summary>A window that fills its screen counts, too: some systems no longer call it maximised once it has been
    /// minimised.</summary>
    /// <param name="window">The window.</param>
    /// <param name="screens">What windows may cover of them. They can't be asked for while the screen is lost.</param>
    public static bool IsMaximized(GameWindow window, Rectangle[] screens)
    {
        const uint maximized = 0x80;
        var place = window.ClientBounds;
        SDL_GetWindowBordersSize(window.Handle, out var top, out var left, out var bottom, out var right);
        return (SDL_GetWindowFlags(window.Handle) & maximized) != 0 || Array.Exists(screens, screen =>
            screen.Contains(place.Center)
            && left + place.Width + right >= screen.Width && top + place.Height + bottom >= screen.Height);
    }

    public static void Maximize(nint window) => SDL_MaximizeWindow(window);

    public static void BringForward(nint window, bool isMinimized)
    {
        if (isMinimized)
        {
            SDL_RestoreWindow(window);
        }
        SDL_RaiseWindow(window);
    }

    /// <summary>Shows a message in a window of the system's own, and waits until it is closed.</summary>
    public static void ShowMessage(string title, string text)
    {
        const uint error = 0x10;
        SDL_ShowSimpleMessageBox(error, title, text, 0);
    }

    /// <summary>Sends an event as if it came from the system.</summary>
    public static void Push(ReadOnlySpan<byte> sdlEvent) => SDL_PushEvent(sdlEvent);

    public void Dispose() => SDL_DelEventWatch(filter, 0);

    private int Hear(nint data, nint sdlEvent)
    {
        var bytes = new Reader(sdlEvent);
        switch (bytes.UInt(0))
        {
            case WindowEvent:
                var change = (WindowChange)bytes.Byte(12);
                if (change == WindowChange.Leave)
                {
                    input.PointerLeave();
                }
                WindowChanged?.Invoke(change);
                break;
            case MouseMotion when bytes.UInt(12) != TouchMouse:
                mouse = toDisplay(new Vector2(bytes.Int(20), bytes.Int(24)));
                input.PointerMove(0, mouse);
                break;
            case MouseButtonDown when bytes.UInt(12) != TouchMouse && bytes.Byte(16) == LeftButton:
                input.PointerDown(0, toDisplay(new Vector2(bytes.Int(20), bytes.Int(24))));
                break;
            case MouseButtonUp when bytes.UInt(12) != TouchMouse && bytes.Byte(16) == LeftButton:
                input.PointerUp(0, toDisplay(new Vector2(bytes.Int(20), bytes.Int(24))));
                break;
            case MouseWheel:
                input.Wheel(mouse, new Vector2(bytes.Float(28), bytes.Float(32)));
                break;
            case FingerDown or FingerMotion or FingerUp when bytes.Long(8) != MouseTouch:
                HearFinger(bytes);
                break;
            case KeyDown when (ToShortcut(bytes) ?? ToKey(bytes.Int(20))) is { } key:
                var isHeld = bytes.Byte(13) != 0;
                if (key is not (Key.Escape or Key.D) || !isHeld)
                {
                    input.PressKey(key, withShift: (bytes.UShort(24) & Shift) != 0);
                }
                break;
            case TextInput:
                input.Type(bytes.Text(12));
                break;
        }
        return 1;
    }

    private void HearFinger(Reader bytes)
    {
        var point = toDisplay(new Vector2(bytes.Float(24), bytes.Float(28)) * windowSize());
        var id = bytes.Long(16);
        var finger = fingers.IndexOf(id);
        switch (bytes.UInt(0))
        {
            case FingerDown when finger < 0:
                finger = fingers.IndexOf(NoFinger);
                if (finger < 0)
                {
                    finger = fingers.Count;
                    fingers.Add(id);
                }
                fingers[finger] = id;
                input.PointerDown(finger, point);
                break;
            case FingerMotion when finger >= 0:
                input.PointerMove(finger, point);
                break;
            case FingerUp when finger >= 0:
                fingers[finger] = NoFinger;
                input.PointerUp(finger, point);
                break;
        }
    }

    /// <summary>A shortcut goes by the letter on the key. Where the keyboard writes no Latin ones, it is that of its place.
    /// </summary>
    private static Key? ToShortcut(Reader bytes)
    {
        const int placeOfA = 4;
        var held = bytes.UShort(24) & (Control | Alt | Command);
        var others = held & ~(OperatingSystem.IsMacOS() ? Command : Control);
        if (held == 0 || others != 0)
        {
            return null;
        }
        var letter = bytes.Int(20) is >= 'a' and <= 'z' and var symbol ? symbol : 'a' + bytes.Int(16) - placeOfA;
        return (char)letter switch
        {
            'a' => Key.SelectAll,
            'c' => Key.Copy,
            'x' => Key.Cut,
            'v' => Key.Paste,
            _ => null,
        };
    }

    private static Key? ToKey(int symbol) => symbol switch
    {
        27 => Key.Escape,
        13 or 0x40000058 => Key.Enter,
        9 => Key.Tab,
        8 => Key.Backspace,
        127 => Key.Delete,
        0x40000050 => Key.Left,
        0x4000004F => Key.Right,
        0x40000052 => Key.Up,
        0x40000051 => Key.Down,
        0x4000004A => Key.Home,
        0x4000004D => Key.End,
        'd' => Key.D,
        _ => null,
    };

    [DllImport(Library, CallingConvention = CallingConvention.Cdecl)]
    private static extern void SDL_AddEventWatch(EventFilter filter, nint data);

    [DllImport(Library, CallingConvention = CallingConvention.Cdecl)]
    private static extern void SDL_DelEventWatch(EventFilter filter, nint data);

    [DllImport("libX11.so.6", CallingConvention = CallingConvention.Cdecl)]
    private static extern nint XSetIOErrorHandler(ScreenLost listener);

    [LibraryImport(Library)]
    private static partial void SDL_StartTextInput();

    [LibraryImport(Library)]
    private static partial void SDL_RestoreWindow(nint window);

    [LibraryImport(Library)]
    private static partial void SDL_RaiseWindow(nint window);

    [LibraryImport(Library)]
    private static partial uint SDL_GetWindowFlags(nint window);

    [LibraryImport(Library)]
    private static partial void SDL_MaximizeWindow(nint window);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_ShowSimpleMessageBox(uint kind, string title, string text, nint window);

    [LibraryImport(Library)]
    private static partial int SDL_PushEvent(ReadOnlySpan<byte> sdlEvent);

    [LibraryImport(Library)]
    private static partial nint SDL_GetCurrentVideoDriver();

    [LibraryImport(Library)]
    private static partial int SDL_GetWindowBordersSize(
        nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(Library)]
    private static partial int SDL_GetNumVideoDisplays();

    [DllImport(Library, CallingConvention = CallingConvention.Cdecl)]
    private static extern int SDL_GetDisplayUsableBounds(int screen, out Rectangle bounds);

    [DllImport(Library, CallingConvention = CallingConvention.Cdecl)]
    private static extern int SDL_GetDisplayBounds(int screen, out Rectangle bounds);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_SetClipboardText(string text);

    [LibraryImport(Library)]
    private static partial nint SDL_GetClipboardText();

    [LibraryImport(Library)]
    private static partial void SDL_free(nint memory);

    /// <summary>Reads the fields of an event at their offsets.</summary>
    private readonly struct Reader(nint address)
    {
        public byte Byte(int offset) => Marshal.ReadByte(address, offset);

        public int Int(int offset) => Marshal.ReadInt32(address, offset);

        public int UShort(int offset) => (ushort)Marshal.ReadInt16(address, offset);

        public uint UInt(int offset) => (uint)Marshal.ReadInt32(address, offset);

        public long Long(int offset) => Marshal.ReadInt64(address, offset);

        public float Float(int offset) => BitConverter.Int32BitsToSingle(Int(offset));

        public string Text(int offset) => Marshal.PtrToStringUTF8(address + offset) ?? "";
    }
}
