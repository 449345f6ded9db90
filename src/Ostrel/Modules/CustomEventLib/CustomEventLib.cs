namespace Ostrel;

/// <summary>Turns lifetime counters into events that are sent once: it counts nothing yet.</summary>
public sealed class CustomEventLib : Module<CustomEventLib>
{
    public const string DataId = "custom_event_lib_data";

    public sealed class Data
    {
        public DateTime InstalationDate;
    }
}
