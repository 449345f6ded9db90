namespace Engine;

/// <summary>
/// A static value that belongs to the one running app. Any thread may read it. A new <see cref="Game"/> finds it
/// empty, or made afresh when a factory is given, so an app that starts twice in one process meets no leftovers.
/// </summary>
public sealed class AppValue<T>(Func<T>? create = null)
{
    private sealed record Entry(Game? Owner, T Value);

    private readonly Lock gate = new();
    private volatile Entry? entry;

    public T Value
    {
        get
        {
            var owner = Game.CurrentOrNone;
            var seen = entry;
            if (seen is not null && seen.Owner == owner)
            {
                return seen.Value;
            }
            return create is null ? default! : Create(owner);
        }
        set => entry = new Entry(Game.CurrentOrNone, value);
    }

    private T Create(Game? owner)
    {
        lock (gate)
        {
            if (entry is { } seen && seen.Owner == owner)
            {
                return seen.Value;
            }
            var made = create!();
            // The factory may have stored the value itself, through a constructor that registers it.
            if (entry is { } stored && stored.Owner == owner)
            {
                return stored.Value;
            }
            entry = new Entry(owner, made);
            return made;
        }
    }
}
