namespace Ostrel;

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
