namespace Ostrel;

/// <summary>A module as the start-up driver knows it.</summary>
/// <param name="name">The name under which it is logged and reported.</param>
/// <param name="initialize">Its start step. It may run twice.</param>
public sealed class ModuleInfo(string name, Action initialize)
{
    private ModuleStatus status;

    public string Name => name;
    public Action Initialize => initialize;

    /// <summary>Makes the module before any start step runs; none for modules whose start step makes them.</summary>
    public Func<IModuleStatus>? CreateInstance { get; init; }

    /// <summary>What <see cref="CreateInstance"/> has made.</summary>
    public IModuleStatus? Instance { get; set; }

    /// <summary>Finds the object that knows the module's live status.</summary>
    public Func<IModuleStatus?>? StatusProvider { get; set; }

    /// <summary>A note for developers.</summary>
    public Func<string>? ModuleMessageProvider { get; init; }

    /// <summary>Whether the module may start after the game may begin.</summary>
    public bool CanStartLate { get; init; }

    public Exception? InitializingException { get; set; }

    /// <summary>The driver's own record. A module that does not manage its status takes it over.</summary>
    public ModuleStatus InitializingStatus
    {
        get => status;
        set
        {
            status = value;
            if (StatusProvider?.Invoke() is IModuleStatusSetter { UseInternalStatus: false } module)
            {
                module.SetStatusFromOutside(value);
            }
        }
    }

    /// <summary>The live status; none while it is unknown.</summary>
    public ModuleStatus? GetStatusFromProvider() => StatusProvider?.Invoke()?.Status;

    /// <summary>The live status where there is one, otherwise the driver's own record.</summary>
    public ModuleStatus GetStatus() => GetStatusFromProvider() ?? status;
}
