namespace Engine;

/// <summary>What an animation changes about a part. Places, angles and scales count from the part's state at
/// rest.</summary>
public enum PartValue
{
    X,
    Y,

    /// <summary>Degrees, against the clock.</summary>
    Turn,
    ScaleX,
    ScaleY,

    /// <summary>Opacity of the part's image.</summary>
    Alpha,
}

/// <summary>A value at a moment, and how it is reached from the one before.</summary>
public readonly record struct PartKey(float Seconds, float Value, Ease Ease = Ease.InOutQuad);

/// <summary>One value of one part over time, from the first key to the last.</summary>
public sealed record PartTrack(string Part, PartValue Value, params PartKey[] Keys)
{
    internal float At(float seconds)
    {
        var next = Array.FindIndex(Keys, key => key.Seconds > seconds);
        if (next <= 0)
        {
            return Keys[next < 0 ? ^1 : 0].Value;
        }
        var (from, to) = (Keys[next - 1], Keys[next]);
        var share = (seconds - from.Seconds) / (to.Seconds - from.Seconds);
        return from.Value + (to.Value - from.Value) * to.Ease.At(share);
    }
}

/// <summary>Moves parts by their names; it lasts until the last key.</summary>
public sealed record PartAnimation(params PartTrack[] Tracks)
{
    /// <summary>What the parts show in this animation, by their names; the others keep their own pictures.</summary>
    public IReadOnlyDictionary<string, Sprite> Pictures { get; init; } = new Dictionary<string, Sprite>();

    public float Seconds { get; } = Tracks.Max(track => track.Keys[^1].Seconds);
}
