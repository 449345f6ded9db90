/*
 * Lets a page hear what is chosen in a drop-down and set the choice itself.
 */
using Engine;

namespace Ostrel.DebugSystem;

public sealed class DropdownControl : Control
{
    private readonly DropDown dropdown;

    internal DropdownControl(DropDown dropdown)
    {
        this.dropdown = dropdown;
        // The event is looked up at each change, so handlers added after construction are heard
        // too.
        dropdown.Changed = index => OnValueSelected?.Invoke(index);
    }

    /// <summary>Tells the index of what the tester has chosen.</summary>
    public event Action<int>? OnValueSelected;

    public void SelectOptionWithoutNotifying(int index) => dropdown.SetSilently(index);
}
