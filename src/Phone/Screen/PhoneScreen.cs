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
