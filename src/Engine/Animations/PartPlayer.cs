/*
 * Animates the objects below its own by name. OnCreated records the rest state of each one, and
 * Play resets them all, swaps pictures and starts a tween whose running time is fed to the tracks.
 * Every value is worked out from the recorded rest state and not from the current one, so repeated
 * frames and animations add up no error.
 */
using System.Numerics;

namespace Engine;

/// <summary>Plays animations of the parts below its object. It goes on in real time while the game is paused.</summary>
public sealed class PartPlayer : Component
{
    private readonly Dictionary<string, Part> parts = [];
    private Tween? playing;

    /// <summary>A part as it was built.</summary>
    private sealed record Part(SceneObject Object, Vector3 Place, Vector3 Angles, Vector3 Scale, Image? Image)
    {
        /// <summary>
        /// Copied when the part is recorded, because the image itself changes during play.
        /// </summary>
        public float Alpha { get; } = Image?.Color.A ?? 1;
        public Sprite? Picture { get; } = Image?.Sprite;
    }

    /// <summary>The animations by their names.</summary>
    public IReadOnlyDictionary<string, PartAnimation> Animations { get; set; } =
        new Dictionary<string, PartAnimation>();

    /// <summary>Ends the animation and puts every part back to how it was built.</summary>
    public void Reset()
    {
        // Killed first, or the tween could write over the restored state.
        playing?.Kill();
        foreach (var part in parts.Values)
        {
            part.Object.LocalPosition = part.Place;
            part.Object.LocalAngles = part.Angles;
            part.Object.LocalScale = part.Scale;
            SetAlpha(part, 1);
            SetPicture(part, part.Picture);
        }
    }

    /// <summary>Plays an animation once from rest and leaves the parts as they are at its end.</summary>
    public Tween Play(string name)
    {
        // Also clears what the last animation did to parts that the new one leaves alone. An
        // unknown name throws only after this.
        Reset();
        var animation = Animations[name];
        foreach (var (part, picture) in animation.Pictures)
        {
            SetPicture(parts[part], picture);
        }
        var moment = 0f;
        // The value runs evenly from 0 to the animation's length in that same time, so it is the
        // elapsed seconds. Linear matters: each key brings its own ease, and a second one would
        // distort it.
        playing = Game.Tweens.Value(() => moment, Show, animation.Seconds, animation.Seconds, this)
            .With(Ease.Linear)
            .InRealTime();
        // Puts the first values in place now, without waiting for the tween to run.
        Show(0);
        return playing;

        void Show(float seconds)
        {
            moment = seconds;
            foreach (var track in animation.Tracks)
            {
                Set(parts[track.Part], track.Value, track.At(seconds));
            }
        }
    }

    protected internal override void OnCreated() => AddParts(Object);

    private void AddParts(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            // Add throws on a name that is already there, so names must be unique in the whole
            // tree below, not just among siblings.
            parts.Add(child.Name, new Part(
                child, child.LocalPosition, child.LocalAngles, child.LocalScale, child.Get<Image>()));
            AddParts(child);
        }
    }

    /// <summary>
    /// Changes one axis and keeps the others, so that tracks for X and Y can run together. Places
    /// and angles add to rest, scales multiply: X at rest 10 with value 5 gives 15, scale 2 with
    /// value 0.5 gives 1.
    /// </summary>
    private static void Set(Part part, PartValue kind, float value)
    {
        var at = part.Object;
        switch (kind)
        {
            case PartValue.X:
                at.LocalPosition = at.LocalPosition with { X = part.Place.X + value };
                break;
            case PartValue.Y:
                at.LocalPosition = at.LocalPosition with { Y = part.Place.Y + value };
                break;
            case PartValue.Turn:
                at.LocalAngles = at.LocalAngles with { Z = part.Angles.Z + value };
                break;
            case PartValue.ScaleX:
                at.LocalScale = at.LocalScale with { X = part.Scale.X * value };
                break;
            case PartValue.ScaleY:
                at.LocalScale = at.LocalScale with { Y = part.Scale.Y * value };
                break;
            case PartValue.Alpha:
                SetAlpha(part, value);
                break;
        }
    }

    /// <summary>
    /// The share is of the opacity at rest: 0.8 with a share of 0.5 gives 0.4. A part without an
    /// image is passed over.
    /// </summary>
    private static void SetAlpha(Part part, float share)
    {
        if (part.Image is { } image)
        {
            image.Color = image.Color.WithAlpha(part.Alpha * share);
        }
    }

    private static void SetPicture(Part part, Sprite? picture)
    {
        if (part.Image is { } image)
        {
            image.Sprite = picture;
        }
    }
}
