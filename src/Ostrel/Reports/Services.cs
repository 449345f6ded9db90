using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Engine;

namespace Ostrel;

/// <summary>The one way to tell the phone's services something that the game can do without: crash reports, analytics,
/// attribution, advertising. Any thread may call.</summary>
public static class Services
{
    private static readonly AppValue<ConcurrentDictionary<string, bool>> Refused = new(() => []);

    /// <summary>A service that refuses never stops the caller. The log says so once: most calls come again and
    /// again.</summary>
    /// <returns>Whether the service has taken it.</returns>
    public static bool Tell(Action call, [CallerArgumentExpression(nameof(call))] string name = "")
    {
        try
        {
            call();
            return true;
        }
        catch (Exception exception)
        {
            if (Refused.Value.TryAdd(name, true))
            {
                Game.Current.Log.Error($"A service refuses a call: {name}", exception);
            }
            return false;
        }
    }
}
