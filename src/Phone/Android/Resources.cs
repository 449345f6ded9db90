/*
 * Leads from resources to metrics, which read the density from the display at each access.
 */
using Engine;

namespace Phone;

[JavaName("android.content.res.Resources")]
internal sealed class Resources
{
    public DisplayMetrics getDisplayMetrics() => new();
}

[JavaName("android.util.DisplayMetrics")]
internal sealed class DisplayMetrics
{
    public float density => Game.Current.Display.PixelsPerDp;
}
