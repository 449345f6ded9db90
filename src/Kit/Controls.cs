/*
 * Puts controls together from the kit's drawn parts and the engine's components. The methods
 * mostly follow one path: add a part or rect under the parent, place marks, labels or handles
 * inside it, then add the component that works them and return it. The object that carries that
 * component is the one that catches the pointer, so a press anywhere on the ground reaches it.
 * Both text fields end in AddField, which wires up label, hint and caret. Only the sliding toggle
 * needs a class of its own, because its look is a function built here around the parts it moves.
 */
using System.Numerics;
using Engine;

namespace Kit;

/// <summary>The kit's switches, sliders and bars.</summary>
public static class Controls
{
    /// <summary>
    /// The outer size, rim included. AddLamp takes the rim off it: 40 - 2 * 5 leaves a light of 30.
    /// </summary>
    internal const float LampSize = 40;

    /// <summary>A switch with a knob that slides; it carries a tick or a cross, so that colour never speaks alone.</summary>
    public static Toggle AddToggle(this UiRect parent, Vector2 anchor, float x, float y)
    {
        // Tick and cross lie on opposite sides, each on the side that the knob leaves free: when
        // on, the knob goes right and the tick shows at the left.
        const float markOffset = 36;
        const float markSize = 34;
        const float knobDrop = 2;
        var tint = Look.Part("toggle-track").tint;
        var track = parent.AddPart("toggle-track", anchor, x, y, name: "Toggle");
        track.CatchesHits = true;
        var tick = track.Rect.AddIcon("check", Anchor.Center, -markOffset, 0, markSize, Look.Color("ivory"));
        var cross = track.Rect.AddIcon("close", Anchor.Center, markOffset, 0, markSize, Look.Color("ivory"));
        var knob = track.Rect.AddPart("toggle-knob", Anchor.Center, 0, knobDrop).Rect;
        // The knob is anchored at the centre, so half the travel is its distance to either side. A
        // travel of 60 gives ends at -30 and 30. It must not be zero, since the time is divided by
        // it below.
        var travel = Look.Part("toggle-knob").travel / 2;
        // ShowValue is set in the initializer because OnCreated calls it for the first look.
        return track.Object.Add(new SlidingToggle
        {
            ShowValue = (isOn, seconds) =>
            {
                tick.Enabled = isOn;
                cross.Enabled = !isOn;
                // The time is for the whole way, twice the half travel. With ends at -30 and 30, a
                // knob caught at 0 has 30 of 60 to go and gets half of it.
                var end = isOn ? travel : -travel;
                // A switch that turns back half-way has only that half to go.
                seconds *= MathF.Abs(end - knob.AnchoredPosition.X) / (2 * travel);
                // Ends a slide that still runs, else the old and the new movement would pull at
                // the same knob and colour after a quick second tap.
                Game.Current.Tweens.Kill(track.Object);
                Game.Current.Tweens.Kill(knob.Object);
                // The colour waits a quarter of the time and then takes all of it, so it settles
                // after the knob: with 0.2 seconds the knob is there at 0.2 and the colour at
                // 0.25. Real time keeps the switch moving in a paused game.
                track.ColorTo(tint[isOn ? "on" : "off"], seconds).After(seconds / 4).InRealTime();
                knob.MoveAnchoredXTo(end, seconds).InRealTime();
            },
        });
    }

    /// <summary>A light with a dark rim; give it the colour.</summary>
    public static Image AddLamp(this UiRect parent, Vector2 anchor, float x, float y)
    {
        const float rim = 5;
        const float height = 84;
        const float size = LampSize - 2 * rim;
        // The last argument scales the drawing of the part along with its size: 40 / 84, about
        // 0.48, for the rim and 30 / 84, about 0.36, for the light. A new LampSize carries through
        // both.
        var ring = parent.AddPart("toggle-track", anchor, x, y, LampSize, LampSize, LampSize / height);
        ring.Color = Look.Color("ink2");
        // The inner part is returned, so a colour set by the caller leaves the rim dark.
        return ring.Rect.AddPart("toggle-track", Anchor.Center, 0, 0, size, size, size / height);
    }

    public static Toggle AddCheckbox(this UiRect parent, Vector2 anchor, float x, float y, float size = 68)
    {
        var box = parent.AddPart("checkbox", anchor, x, y, size, size, name: "Checkbox");
        box.CatchesHits = true;
        // The mark is as large as the box and centred on it, so the two pictures cover each other
        // at any size.
        var mark = box.Rect.AddPart("checkbox-on", Anchor.Center, 0, 0, size, size);
        return box.Object.Add<Toggle>(toggle => toggle.Mark = mark);
    }

    public static Slider AddSlider(this UiRect parent, Vector2 anchor, float x, float y, float width)
    {
        var track = parent.AddPart("slider-track", anchor, x, y, width, name: "Slider");
        track.CatchesHits = true;
        // The fill spans the whole track, and the handle hangs at its left end. Both are handed to
        // the Slider, which sits on the track.
        var fill = track.Rect.AddPart("slider-fill", Anchor.Center, 0, 0, width);
        var handle = track.Rect.AddPart("toggle-knob", Anchor.Left, 0, 0).Rect;
        return track.Object.Add<Slider>(slider =>
        {
            slider.Fill = fill;
            slider.Handle = handle;
        });
    }

    /// <summary>A field that opens a list of texts; see <see cref="DropDown.Fill"/>.</summary>
    public static DropDown AddDropDown(
        this UiRect parent, Vector2 anchor, float x, float y, float width, TextStyle? style = null)
    {
        const float arrowRoom = 80;
        const float arrowSize = 40;
        const float sideRoom = 24;
        var box = parent.AddPart("text-field", anchor, x, y, width, name: "Drop-down");
        box.CatchesHits = true;
        // The arrow stands in the middle of the room that the caption leaves free: its centre is
        // 40 from the right edge, so it covers 20 to 60 of the 80.
        var arrow = box.Rect.AddIcon("chevron", Anchor.Right, -arrowRoom / 2, 0, arrowSize, Look.Color("bone"));
        arrow.Object.LocalAngles = new Vector3(0, 0, -90);
        // The caption has one line that does not wrap, so a long choice may shrink to 0.6 of its
        // size.
        var caption = box.Rect.AddLabel("", InField(style) with { ShrinkTo = 0.6f }, Anchor.Center, 0, 0, 0, 0, "Choice");
        caption.Rect.Stretch(sideRoom, 0, arrowRoom, 0);
        return box.Object.Add<DropDown>(field =>
        {
            field.Caption = caption;
            // Only the method is handed over here; no list is made with the field.
            field.BuildList = ChoiceList.Build;
        });
    }

    /// <summary>A line that the player types.</summary>
    /// <param name="hint">What it says while it is empty.</param>
    public static TextField AddTextField(
        this UiRect parent, Wording hint, Vector2 anchor, float x, float y, float width, TextStyle? style = null)
    {
        const float sideRoom = 32;
        var box = parent.AddPart("text-field", anchor, x, y, width, name: "Text field");
        // The side room lies outside the viewport, so text that is longer than the field ends
        // before the drawn edge.
        var view = UiRect.Create("View", box.Object).Stretch(sideRoom, 0, sideRoom, 0);
        view.Object.Add<Viewport>();
        return AddField(box, view, hint, InField(style));
    }

    /// <summary>A text of several lines that the player types; a longer one scrolls.</summary>
    /// <param name="hint">What it says while it is empty.</param>
    public static TextField AddTextArea(
        this UiRect parent, Wording hint, Vector2 anchor, float x, float y, float width, float height,
        TextStyle? style = null)
    {
        const float border = 8;
        const float sideRoom = 28;
        const float topRoom = 40;
        const float bottomRoom = 28;
        const float barDistance = 16;
        var box = parent.AddPart("text-field", anchor, x, y, width, height, name: "Text area");
        // The border keeps the scrolling text off the drawn edge. The other distances lie inside
        // the content and scroll with it, so text starts 8 + 28 = 36 from the left side of the
        // box.
        var view = UiRect.Create("View", box.Object).Stretch(border, border, border, border);
        view.Object.Add<Viewport>();
        // The content hangs from the top of the view and is as wide as it, so that it grows
        // downwards. Its height is zero at this point.
        var content = UiRect.Create("Content", view.Object);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (Anchor.TopLeft, Anchor.TopRight, Anchor.Top);
        (content.SizeDelta, content.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        // The lines fill the content but for 28 below and 40 above: a content 168 high leaves 100
        // for them.
        var lines = UiRect.Create("Lines", content.Object).Stretch(sideRoom, bottomRoom, sideRoom, topRoom);
        // InField is passed by, because it forbids wrapping and these lines need it.
        var field = AddField(box, lines, hint, (style ?? Style.Body) with
        {
            Alignment = TextAlignment.TopLeft,
            LineSpacing = 1.36f,
        });
        // Set after AddField, which also serves the field of one line, where nothing scrolls this
        // way.
        field.Scroll = view.Object.Add<ScrollView>(scroll =>
        {
            scroll.Content = content;
            scroll.IsElastic = false;
            // A drag marks letters.
            scroll.IsDraggable = false;
            scroll.VerticalBar = view.AddScrollbar(-barDistance);
        });
        return field;
    }

    /// <summary>A thin bar along the right edge, easier to grasp than it looks.</summary>
    /// <param name="x">How far it lies beyond that edge.</param>
    public static Scrollbar AddScrollbar(this UiRect parent, float x)
    {
        const float width = 8;
        const float grip = 20;
        // The bar is 8 + 2 * 20 = 48 wide to the pointer, while the mark inside the handle is
        // inset by 20 on both sides and shows only 8.
        var bar = UiRect.Create("Scrollbar", parent.Object);
        (bar.AnchorMin, bar.AnchorMax) = (Anchor.BottomRight, Anchor.TopRight);
        (bar.SizeDelta, bar.AnchoredPosition) = (new Vector2(width + 2 * grip, 0), new Vector2(x, 0));
        // A clear image draws nothing but gives the pointer something to hit.
        bar.Object.Add<Image>(image => image.Color = Color.Clear);
        var handle = UiRect.Create("Handle", bar.Object).Stretch();
        UiRect.Create("Mark", handle.Object).Stretch(grip, 0, grip, 0).Object
            .Add<Image>(image => image.Color = Look.Color("bone"));
        return bar.Object.Add<Scrollbar>(scrollbar => scrollbar.Handle = handle);
    }

    /// <summary>A bar that fills from the left; set <see cref="Image.FillAmount"/> of what it returns.</summary>
    /// <param name="marks">How many equal pieces dividers make of it.</param>
    public static Image AddProgressBar(
        this UiRect parent, Vector2 anchor, float x, float y, float width, int marks = 1, string fill = "progress-fill")
    {
        const float rise = 1;
        // The inset comes from the usual fill even if another one is named, so a part passed as
        // fill has to fit the same track.
        var inset = Look.Part("progress-fill").inset;
        var track = parent.AddPart("progress-track", anchor, x, y, width, name: "Progress").Rect;
        var bar = track.AddPart(fill, Anchor.Center, 0, rise, width - 2 * inset);
        for (var i = 1; i < marks; i++)
        {
            // Dividers split the inner width, not the track. With a width of 888, an inset of 4
            // and 5 marks, they stand at 180, 356, 532 and 708; one mark gives none.
            track.AddPart("progress-divider", Anchor.Left, inset + (width - 2 * inset) * i / marks, rise);
        }
        return bar;
    }

    /// <summary>A round badge with a number; it grows with the number.</summary>
    public static Label AddCountBadge(this UiRect parent, Vector2 anchor, float x, float y)
    {
        const float height = 58;
        const float scale = 0.96f;
        const float padding = 18;
        var badge = parent.AddPart("badge-count", anchor, x, y, height, height, scale, "Count");
        // Keeps the badge round: a digit 15 wide needs only 15 + 2 * 18 = 51 and would make it
        // narrower than it is high. A text 30 wide needs 66 and widens it.
        badge.Object.Add<LayoutItem>(item => item.MinWidth = height);
        return badge.Rect.FitToLine(padding, padding).AddLabel(
            "", Style.Number with { Size = 40, Color = Look.Color("ivory") }, Anchor.Center, 0, 0, height, height);
    }

    /// <summary>A ring of dots that turns while something is on its way.</summary>
    public static Image AddSpinner(this UiRect parent, Vector2 anchor, float x, float y)
    {
        const float turnSeconds = 1.2f;
        var spinner = parent.AddPart("spinner", anchor, x, y);
        // A full turn ends where it began, so the loop shows no seam; any other easing would slow
        // down in each round. It goes on in a paused game.
        spinner.Object.TurnTo(new Vector3(0, 0, -360), turnSeconds).With(Ease.Linear).Loop().InRealTime();
        return spinner;
    }

    /// <summary>
    /// Box carries the component and takes the taps; place holds the texts. Hint and text fill the
    /// same rect in the same style, so typing starts where the hint stood.
    /// </summary>
    private static TextField AddField(Image box, UiRect place, Wording hint, TextStyle style)
    {
        const float markAlpha = 0.3f;
        box.CatchesHits = true;
        var hintLabel = place.AddLabel(
            "", style with { Color = Look.Color("stoneDark") }, Anchor.Center, 0, 0, 0, 0, "Hint");
        hint.Show(hintLabel);
        hintLabel.Rect.Stretch();
        var label = place.AddLabel(
            "", style with { ShrinkTo = 1, MarkColor = Look.Color("jade").WithAlpha(markAlpha) }, Anchor.Center, 0, 0, 0, 0,
            "Text");
        // Typed tags such as <b> must stay letters and not change the look.
        label.IsRich = false;
        label.Rect.Stretch();
        // A child of the label, so that it shares the label's space. It lets presses through to
        // the box.
        var caret = UiRect.Create("Caret", label.Object).Object.Add<Image>(image =>
        {
            image.Color = Look.Color("jade");
            image.CatchesHits = false;
        });
        return box.Object.Add<TextField>(field =>
        {
            field.Label = label;
            field.Caret = caret;
            field.Hint = hintLabel;
            // Box and field are on one object and end together, so the handler is not taken off.
            field.FocusChanged += hasFocus => box.Sprite = Look.Sprite(hasFocus ? "text-field-focus" : "text-field");
        });
    }

    /// <summary>
    /// Overrides alignment and wrapping even in a style that the caller gives; the caller's own
    /// style stays as it was, since "with" makes a copy.
    /// </summary>
    private static TextStyle InField(TextStyle? style) =>
        (style ?? Style.Body) with { Alignment = TextAlignment.Left, Wraps = false };

    /// <summary>A toggle whose look follows its value.</summary>
    private sealed class SlidingToggle : Toggle
    {
        /// <summary>
        /// Gets the value and the seconds for a whole slide. It has to be set at creation, for
        /// OnCreated calls it without a check.
        /// </summary>
        public Action<bool, float> ShowValue { get; init; } = null!;

        protected override void OnCreated()
        {
            // Zero seconds put the knob at its end at once, so a new switch does not slide into
            // place.
            base.OnCreated();
            ShowValue(IsOn, 0);
        }

        protected override void OnValueShown() => ShowValue(IsOn, Motion.Press);
    }
}
