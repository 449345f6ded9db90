using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>Moves the developers' overlay below a notch at the top.</summary>
public sealed class DebugOverlayPositioning : Component
{
    public UiRect? rectToAdjust;

    protected override void OnStarted()
    {
        if (DeviceNotchUtility.HasTopNotch && rectToAdjust is not null)
        {
            rectToAdjust.AnchoredPosition -= new Vector2(0, DeviceNotchUtility.TopNotchHeight + 1);
        }
    }
}
