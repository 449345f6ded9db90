namespace Ostrel;

/// <summary>Turns lifetime counters into events that are sent once: not built yet.</summary>
public sealed class CustomEventLib : Module<CustomEventLib>
{
    public const string DataId = "custom_event_lib_data";

    public void Initialize(
        IRemoteConfig remoteConfig, ICustomEventLibDataProvider dataProvider, DefaultFrameworks frameworks,
        IEventManager eventManager) => throw new DisableModuleException();

    /// <summary>What is kept between launches.</summary>
    public sealed class Data
    {
        public List<string> WaitingToBeSentEvents = [];

        /// <summary>The names of events that are never sent again.</summary>
        public List<string> TriggeredConditions = [];

        public Dictionary<CustomEventTrigger, long> Events = [];
        public DateTime InstalationDate;
        public DateTime DailySessionTimeStamp;
    }
}
