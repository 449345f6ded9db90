namespace Ostrel;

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
