namespace Ostrel;

/// <summary>Hands events to the analytics services; so far the phone's call log is the only one.</summary>
public sealed class AnalyticsManager : IModuleStatus
{
    public ModuleStatus Status => ModuleStatus.Ready;
}
