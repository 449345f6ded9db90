/*
 * Gives a page access to the toggle of its row.
 */
using Engine;

namespace Ostrel.DebugSystem;

public sealed class ToggleControl : Control
{
    internal ToggleControl(Toggle toggle) => Toggle = toggle;

    public Toggle Toggle { get; }
}
