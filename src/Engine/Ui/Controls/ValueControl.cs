namespace Engine;

/// <summary>Lets the player choose a number within limits.</summary>
public abstract class ValueControl<T> : Control where T : struct, IEquatable<T>
{
    private T value;

    public T Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetSilently(value);
            if (!this.value.Equals(before))
            {
                Changed?.Invoke(this.value);
            }
        }
    }

    /// <summary>Hears every real change, except those made with <see cref="SetSilently"/>.</summary>
    public Action<T>? Changed { get; set; }

    public void SetSilently(T number)
    {
        value = Limit(number);
        Show();
    }

    /// <summary>The nearest number that can be chosen.</summary>
    private protected abstract T Limit(T number);

    /// <summary>Brings everything to where the value is.</summary>
    private protected abstract void Show();
}
