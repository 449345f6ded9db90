using System.Numerics;

namespace Engine;

/// <summary>
/// What the player does. The window and tests queue it, from any thread; the next frame begins by telling it to the
/// components that are hit. Points are in display pixels, y up.
/// </summary>
public sealed class Input
{
    private readonly Lock gate = new();
    private readonly Queue<Entry> queue = new();
    private readonly List<Pointer> pointers = [];
    private readonly List<PointerEvent> touches = [];
    private readonly Game game;
    private double lastTouch = double.NegativeInfinity;

    internal Input(Game game) => this.game = game;

    private enum Kind
    {
        Down,
        Move,
        Up,
        Leave,
        ReleaseAll,
        Wheel,
        Key,
        Text,
    }

    private readonly record struct Entry(
        Kind Kind, int Finger = 0, Vector2 Point = default, Vector2 Steps = default, Key Key = default,
        bool WithShift = false, string Text = "");

    /// <summary>What the app hears of the keyboard: nothing while the phone's own layer shows something.</summary>
    public Keyboard Keyboard { get; } = new();

    /// <summary>The fingers that are down now, the first one first.</summary>
    public IReadOnlyList<PointerEvent> Touches => touches;

    /// <summary>How long the player has not touched the display.</summary>
    internal double SecondsUntouched => touches.Count > 0 ? 0 : game.Time.RealNow - lastTouch;

    /// <summary>Where the mouse or the first finger was last.</summary>
    public Vector2 Point => Find(0).Event.Point;

    /// <summary>Whether pointers reach the boxes of the world; each canvas has a switch of its own.</summary>
    public bool ReachesWorld { get; set; } = true;

    public void PointerDown(int finger, Vector2 point) => Queue(new Entry(Kind.Down, finger, point));

    /// <summary>Moves a finger that is down, or the mouse (finger 0) whether it is pressed or not.</summary>
    public void PointerMove(int finger, Vector2 point) => Queue(new Entry(Kind.Move, finger, point));

    public void PointerUp(int finger, Vector2 point) => Queue(new Entry(Kind.Up, finger, point));

    /// <summary>Tells that the mouse has left the display.</summary>
    public void PointerLeave() => Queue(new Entry(Kind.Leave));

    /// <param name="steps">Notches that the wheel turned: y up, x to the right.</param>
    public void Wheel(Vector2 point, Vector2 steps) => Queue(new Entry(Kind.Wheel, Point: point, Steps: steps));

    public void PressKey(Key key, bool withShift = false) =>
        Queue(new Entry(Kind.Key, Key: key, WithShift: withShift));

    public void Type(string text) => Queue(new Entry(Kind.Text, Text: text));

    /// <summary>Lets go of everything that is pressed, without a click.</summary>
    internal void ReleaseAll() => Queue(new Entry(Kind.ReleaseAll));

    /// <summary>Tells what was queued before this call.</summary>
    internal void Run()
    {
        for (var left = Count(); left > 0 && TryTake(out var entry); left--)
        {
            Tell(entry);
        }
        foreach (var pointer in pointers)
        {
            pointer.RefreshHover();
        }
    }

    private void Tell(in Entry entry)
    {
        switch (entry.Kind)
        {
            case Kind.Down:
                var pressed = Find(entry.Finger);
                pressed.Press(entry.Point);
                touches.Add(pressed.Event);
                break;
            case Kind.Move:
                Find(entry.Finger).Move(entry.Point);
                break;
            case Kind.Up:
                var released = Find(entry.Finger);
                touches.Remove(released.Event);
                lastTouch = game.Time.RealNow;
                released.Release(entry.Point);
                break;
            case Kind.Leave:
                Find(0).Leave();
                break;
            case Kind.ReleaseAll:
                touches.Clear();
                foreach (var pointer in pointers)
                {
                    pointer.LetGo();
                }
                break;
            case Kind.Wheel:
                game.Hits.Tell<IPointerWheel, Vector2>(
                    game.Hits.FindUnder(entry.Point), entry.Steps, static (handler, steps) => handler.OnWheel(steps));
                break;
            case Kind.Key:
                KeyboardInUse.Press(entry.Key, entry.WithShift, game.Log);
                break;
            case Kind.Text:
                KeyboardInUse.Type(entry.Text, game.Log);
                break;
        }
    }

    private Keyboard KeyboardInUse => game.PhoneLayer.IsShowing ? game.PhoneLayer.Keyboard : Keyboard;

    private Pointer Find(int finger)
    {
        foreach (var pointer in pointers)
        {
            if (pointer.Event.Finger == finger)
            {
                return pointer;
            }
        }
        var added = new Pointer(finger, game);
        pointers.Add(added);
        return added;
    }

    private void Queue(in Entry entry)
    {
        lock (gate)
        {
            queue.Enqueue(entry);
        }
    }

    private int Count()
    {
        lock (gate)
        {
            return queue.Count;
        }
    }

    private bool TryTake(out Entry entry)
    {
        lock (gate)
        {
            return queue.TryDequeue(out entry);
        }
    }
}
