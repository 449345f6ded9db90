using System.Globalization;
using System.Text;

namespace Phone;

public enum RemoteValueSource
{
    /// <summary>The value was never set: it is empty.</summary>
    Static,

    /// <summary>The app brought it along.</summary>
    Default,

    Remote,
}

/// <summary>One value of the remote configuration, and where it comes from. What it cannot be read as is false or
/// 0.</summary>
public sealed record RemoteValue(string Text, RemoteValueSource Source)
{
    public bool Boolean => Text.ToLowerInvariant() is "true" or "yes" or "on" or "1";

    public long Long => long.TryParse(Text, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public double Double => double.TryParse(Text, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public byte[] Bytes => Encoding.UTF8.GetBytes(Text);
}
