using Phone;

namespace Ostrel;

/// <summary>What the watchdog plug-in calls when the main thread hangs. It writes its report itself, so nothing is left
/// to do.</summary>
public sealed class ProxyCallback() : JavaProxy("com.hollin.anrwatchcat.ProxyCallback")
{
    public void cb() { }
}
