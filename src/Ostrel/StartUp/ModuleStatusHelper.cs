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
}
