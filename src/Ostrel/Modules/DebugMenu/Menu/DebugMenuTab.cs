/*
 * Joins a menu page to the plate that serves as its tab, and tints the plate by whether that page
 * is current.
 */
using System.Reflection;
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>Leads to a page.</summary>
internal sealed class DebugMenuTab
{
    private readonly Image plate;
    private readonly Color color;

    public DebugMenuTab(DebugMenuPage page, Image plate)
    {
        (Page, this.plate) = (page, plate);
        color = page.GetType().GetCustomAttribute<DebugPageTabColorAttribute>()?.Color ?? Color.White;
        // Paints the plate through the setter, so the colour must be known before this.
        IsCurrent = false;
    }

    public DebugMenuPage Page { get; }
    public UiRect Rect => plate.Rect;

    /// <summary>Whether its page is the one that shows.</summary>
    public bool IsCurrent { set => plate.Color = value ? Look.Part("level-cell").tint["current"] : color; }
}
