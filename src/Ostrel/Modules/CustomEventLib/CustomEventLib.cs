namespace Ostrel;

/// <summary>Turns lifetime counters into events that are sent once: not built yet.</summary>
public sealed class CustomEventLib : Module<CustomEventLib>
{
    public const string DataId = "custom_event_lib_data";

    public void Initialize(
        IRemoteConfig remoteConfig, ICustomEventLibDataProvider dataProvider, DefaultFrameworks frameworks,
        IEventManager eventManager) => throw new DisableModuleException();

    public sealed class Data
    {
        public DateTime InstalationDate;
    }
}
