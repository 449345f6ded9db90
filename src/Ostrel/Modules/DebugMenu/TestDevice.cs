using Engine;

namespace Ostrel;

/// <summary>Tells whether this device counts as a debug device: for now a debug build does, unless its user has said
/// no.</summary>
public sealed class TestDevice : IDebugMenuController
{
    private const string DisabledKey = "DEBUG_DISABLED";

    private static readonly AppValue<IDebugMenuController> Gate = new(() => new TestDevice());

    private TestDevice()
    {
        IsEnabled = Debug.isDebugBuild && Game.Current.Preferences.GetInt(DisabledKey) != 1;
        MediatorLocatorDebugger.SetupMediatorTrackers();
    }

    public static IDebugMenuController Instance
    {
        get => Gate.Value;
        set => Gate.Value = value;
    }

    public bool IsEnabled { get; }

    /// <summary>The status is fixed so far, so nobody is ever called.</summary>
    public event Action<bool> OnStatusChanged
    {
        add { }
        remove { }
    }
}
