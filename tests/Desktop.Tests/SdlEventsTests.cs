/*
 * Pushes raw SDL events and checks what the game's input makes of them. Open builds a game with
 * one button on a canvas and connects SdlEvents to its input; the Send methods lay out an event
 * byte by byte and push it. A test then runs a frame before it looks at clicks, touches, keys or
 * wheel steps. SdlEvents is disposed before the game whose input it feeds.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;
using Desktop;
using Engine;

namespace DesktopTests;

/// <summary>Sends the window library's own events, as mouse, keyboard and touch screen do.</summary>
public class SdlEventsTests
{
    /// <summary>
    /// SDL's own numbers for its event types. Send writes them into the first four bytes, where SDL
    /// looks for the type.
    /// </summary>
    private const uint KeyDown = 0x300;
    private const uint MouseMotion = 0x400;
    private const uint MouseDown = 0x401;
    private const uint MouseUp = 0x402;
    private const uint MouseWheel = 0x403;
    private const uint FingerDown = 0x700;
    private const uint FingerUp = 0x701;

    private static readonly Vector2 WindowSize = new(540, 960);

    /// <summary>
    /// Starts at zero in each test, because xUnit makes a new object of this class for every one.
    /// </summary>
    private int clicks;

    [Fact]
    public void A_click_within_one_frame_reaches_its_button()
    {
        using var game = Open(out var events);
        using (events)
        {
            SendMouse(MouseDown, 270, 480);
            // Press and release both come before the frame. Input that looked only at the state at
            // the end of the frame would miss the click.
            SendMouse(MouseUp, 270, 480);
            game.Frame();
            Assert.Equal(1, clicks);

            SendMouse(MouseDown, 270, 480);
            // The pointer leaves the button while held and is released outside the window. That
            // must not count as a click, nor leave the button looking pressed.
            SendMouse(MouseMotion, -50, 2000);
            SendMouse(MouseUp, -50, 2000);
            game.Frame();
            Assert.Equal((1, ControlState.Normal), (clicks, game.Game.Scenes.Find<Button>()!.State));
        }
    }

    [Fact]
    public void Fingers_count_from_the_first_one_that_is_down()
    {
        using var game = Open(out var events);
        using (events)
        {
            // Finger positions are fractions of the window. (0.25, 0.75) is (135, 720) in the
            // window, (135, 240) counted from below, and (270, 480) once doubled.
            SendFinger(FingerDown, 1017, 0.5f, 0.5f);
            SendFinger(FingerDown, 27, 0.25f, 0.75f);
            game.Frame();
            Assert.Equal([(0, new Vector2(540, 960)), (1, new Vector2(270, 480))], Touches());
            SendFinger(FingerUp, 1017, 0.5f, 0.5f);
            // The lifted finger frees number 0, and the new one takes it, while finger 27 keeps
            // number 1. Their order in the list is that of their arrival.
            SendFinger(FingerDown, 5, 0, 1);
            game.Frame();
            Assert.Equal([(1, new Vector2(270, 480)), (0, Vector2.Zero)], Touches());
            // Only the first finger has gone down and up again, on the middle of the canvas.
            Assert.Equal(1, clicks);
        }

        IEnumerable<(int, Vector2)> Touches() => game.Game.Input.Touches.Select(touch => (touch.Finger, touch.Point));
    }

    [Fact]
    public void A_held_back_key_goes_back_once_and_a_slow_wheel_scrolls_by_little()
    {
        using var game = Open(out var events);
        var backs = 0;
        game.Game.Input.Keyboard.BackPressed += () => backs++;
        using (events)
        {
            Send(KeyDown, (20, 27));
            // The value 0x0100 at offset 12 sets byte 13, SDL's repeat flag. This is Escape again,
            // but as a key that is held, so it must not go back twice.
            Send(KeyDown, (12, 0x0100), (20, 27));
            // Moves the pointer over the button, whose object also carries the WheelEar.
            SendMouse(MouseMotion, 270, 480);
            // Offset 32 holds SDL's precise vertical step. The whole steps stay zero, so a reader
            // of those alone would hear nothing.
            Send(MouseWheel, (32, BitConverter.SingleToInt32Bits(-0.25f)));
            game.Frame();
            Assert.Equal(1, backs);
            Assert.Equal(new Vector2(0, -0.25f), game.Game.Scenes.Find<WheelEar>()!.Heard);
        }
    }

    [Fact]
    public void Shortcuts_need_their_key_alone_and_the_letter_or_its_place()
    {
        // SDL's code for the place of the V key, sent at offset 16. The letter that the layout
        // gives it goes to offset 20, and the modifiers to offset 24.
        const int v = 25;
        const int leftShift = 0x1;
        const int control = 0x40;
        const int rightAlt = 0x200;
        const int leftCommand = 0x400;
        var shortcut = OperatingSystem.IsMacOS() ? leftCommand : control;
        using var game = Open(out var events);
        var heard = new List<(Key, bool)>();
        var keyboard = game.Game.Input.Keyboard;
        keyboard.KeyPressed += key => heard.Add((key, keyboard.IsShiftHeld));
        using (events)
        {
            // Of the six events, the first lacks the shortcut key and the second holds right Alt
            // as well, so neither is heard. A Cyrillic letter in V's place still pastes, but a
            // Latin x there cuts: the letter goes before the place. Tab needs no shortcut key and
            // reports Shift.
            Send(KeyDown, (16, v), (20, 'v'));
            Send(KeyDown, (16, v), (20, 'v'), (24, shortcut | rightAlt));
            Send(KeyDown, (16, v), (20, 'v'), (24, shortcut));
            Send(KeyDown, (16, v), (20, 'м'), (24, shortcut));
            Send(KeyDown, (16, v), (20, 'x'), (24, shortcut));
            Send(KeyDown, (20, '\t'), (24, leftShift));
            game.Frame();
        }
        Assert.Equal([(Key.Paste, false), (Key.Paste, false), (Key.Cut, false), (Key.Tab, true)], heard);
    }

    private TestGame Open(out SdlEvents events)
    {
        var game = new TestGame(() =>
        {
            var canvas = new SceneObject("canvas").Add<Canvas>();
            var button = UiRect.Create("button", canvas.Object).Object;
            button.Add<Image>();
            button.Add<WheelEar>();
            button.Add<Button>().Clicked = () => clicks++;
        });
        game.Frame();
        // The window counts y from above and the game from below, at twice the scale: (270, 480)
        // becomes (540, 960), and the bottom left corner (0, 960) becomes (0, 0).
        events = new SdlEvents(
            game.Game.Input, point => new Vector2(point.X, WindowSize.Y - point.Y) * 2, () => WindowSize);
        return game;
    }

    /// <summary>
    /// Button and motion events keep x and y at the same offsets. The 1 at offset 16 is the left
    /// button in the one and the mask of held buttons in the other.
    /// </summary>
    private static void SendMouse(uint kind, int x, int y) => Send(kind, (16, 1), (20, x), (24, y));

    /// <summary>
    /// SDL's finger id takes eight bytes; the upper four stay zero.
    /// </summary>
    private static void SendFinger(uint kind, int id, float x, float y) =>
        Send(kind, (16, id), (24, BitConverter.SingleToInt32Bits(x)), (28, BitConverter.SingleToInt32Bits(y)));

    /// <param name="fields">Numbers at their offsets in the event.</param>
    private static void Send(uint kind, params ReadOnlySpan<(int Offset, int Value)> fields)
    {
        Span<byte> bytes = stackalloc byte[64];
        // Stack memory need not start out as zeros, and every field that the caller does not name
        // has to be zero.
        bytes.Clear();
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, kind);
        foreach (var (offset, value) in fields)
        {
            BinaryPrimitives.WriteInt32LittleEndian(bytes[offset..], value);
        }
        SdlEvents.Push(bytes);
    }

    /// <summary>
    /// Adds up the steps, so that a test sees the sum of all wheel events that reached the button.
    /// </summary>
    private sealed class WheelEar : Component, IPointerWheel
    {
        public Vector2 Heard { get; private set; }

        public void OnWheel(Vector2 steps) => Heard += steps;
    }
}
