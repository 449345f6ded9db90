using Engine;

namespace Ostrel;

internal static class AdCallbacks
{
    /// <summary>Runs what others have given to a wrapper: an error of theirs is logged, and the advertisement's way
    /// goes on.</summary>
    /// <param name="callback">What to run.</param>
    /// <param name="ad">The kind of advertisement, for the log.</param>
    /// <param name="member">The callback's name, for the log.</param>
    public static void InvokeGuarded(this Action? callback, string ad, string member) =>
        Game.Current.Log.Guard(callback, $"Error invoking `{member}` of {ad} ad:");
}
