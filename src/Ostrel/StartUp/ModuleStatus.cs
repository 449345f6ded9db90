namespace Ostrel;

/// <summary>The numbers are printed and compared: they stay as they are.</summary>
public enum ModuleStatus
{
    WaitingInitialization = 0,
    Initializing = 1,
    Ready = 2,
    Error = 3,

    /// <summary>Usable, with a problem.</summary>
    Warning = 4,

    /// <summary>Switched off by configuration.</summary>
    Disabled = 5,
}
