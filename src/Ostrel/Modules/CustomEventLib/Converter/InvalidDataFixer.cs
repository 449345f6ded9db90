namespace Ostrel.CustomEvents;

/// <summary>Saves what can still be read of a damaged record: with a bad date the player keeps what was counted and
/// sent.</summary>
public static class InvalidDataFixer
{
    /// <summary>A record with today's dates; a new one when nothing can be read, and then the text is kept under
    /// another key.</summary>
    public static CustomEventLib.Data FixData(string dataKey) =>
        DataCache.LoadDataOrNone<PartialData>(dataKey) is not { } partial
            ? new CustomEventLib.Data()
            : new CustomEventLib.Data
            {
                WaitingToBeSentEvents = partial.WaitingToBeSentEvents ?? [],
                TriggeredConditions = partial.TriggeredConditions ?? [],
                Events = partial.Events ?? [],
            };

    /// <summary>The record without its dates.</summary>
    public sealed class PartialData
    {
        public List<string>? WaitingToBeSentEvents = [];
        public List<string>? TriggeredConditions = [];
        public Dictionary<CustomEventTrigger, long>? Events = [];
    }
}
