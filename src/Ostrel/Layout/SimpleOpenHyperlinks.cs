using Engine;
using Phone;

namespace Ostrel;

/// <summary>Opens the link that the player taps in the label on the same object.</summary>
public sealed class SimpleOpenHyperlinks : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e)
    {
        if (Object.Get<Label>()?.FindLink(e.Point) is { } link)
        {
            LinkOpener.Open(link);
        }
    }
}
