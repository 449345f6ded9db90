using System.Numerics;

namespace Phone;

/// <summary>What the phone shows over the app. Whoever draws it looks at <see cref="Top"/> each frame.</summary>
public sealed class PhoneScreen
{
    private readonly Lock gate = new();
    private readonly List<PhoneSheet> sheets = [];

    /// <summary>The sheet that takes all input; the ones below wait for it to close.</summary>
    public PhoneSheet? Top
    {
        get
        {
            lock (gate)
            {
                return sheets.Count > 0 ? sheets[^1] : null;
            }
        }
    }

    /// <summary>Whether a sheet of this kind waits for the player, on top or below another.</summary>
    public bool Shows<T>() where T : PhoneSheet
    {
        lock (gate)
        {
            return sheets.Exists(sheet => sheet is T);
        }
    }

    /// <summary>The middle of the small advertisement, while there is one. The app goes on beside it.</summary>
    public Vector2? MediumRectangle { get; internal set; }

    /// <summary>Whether there is an advertisement at the lower edge. The app goes on above it.</summary>
    public bool HasBanner { get; internal set; }

    internal void Show(PhoneSheet sheet)
    {
        lock (gate)
        {
            sheets.Add(sheet);
        }
    }

    internal void Close(PhoneSheet sheet)
    {
        lock (gate)
        {
            sheets.Remove(sheet);
        }
    }
}
