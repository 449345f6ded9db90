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

public interface IModuleStatus
{
    ModuleStatus Status { get; }
}

/// <summary>Lets the start-up driver push a status into a module that does not manage its own.</summary>
public interface IModuleStatusSetter
{
    /// <summary>True when the module sets its status itself and refuses changes from outside.</summary>
    bool UseInternalStatus { get; }

    void SetStatusFromOutside(ModuleStatus status);
}

public static class ModuleStatusHelper
{
    /// <summary>Throws unless the module is exactly ready; a warning is not enough.</summary>
    public static void AssertReadyStatus(this IModuleStatus module)
    {
        if (module.Status != ModuleStatus.Ready)
        {
            throw new ModuleNotInitializedException(module);
        }
    }

    /// <summary>The status's name in its colour, for developer pages.</summary>
    public static string ToStringColored(this ModuleStatus status) => status switch
    {
        ModuleStatus.WaitingInitialization or ModuleStatus.Warning => status.ToString().ToYellow(),
        ModuleStatus.Initializing => status.ToString().ToCyan(),
        ModuleStatus.Ready => status.ToString().ToGreen(),
        ModuleStatus.Error => status.ToString().ToRed(),
        _ => status.ToString(),
    };
}
