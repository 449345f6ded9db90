using Engine;

namespace Ostrel.CustomEvents;

/// <summary>Saves what can still be read of a damaged record: with a bad date or counter the player keeps what was
/// counted and sent besides.</summary>
public static class InvalidDataFixer
{
    /// <summary>The record, with today for a date that cannot be read; a new one when nothing can be read, and then the
    /// text is kept under another key.</summary>
    public static CustomEventLib.Data FixData(string dataKey) =>
        DataCache.Storage.ReadOrSetAside(dataKey, ReadWhatFits) is not { } partial
            ? new CustomEventLib.Data()
            : new CustomEventLib.Data
            {
                WaitingToBeSentEvents = partial.WaitingToBeSentEvents ?? [],
                TriggeredConditions = partial.TriggeredConditions ?? [],
                Events = partial.Events ?? [],
                InstalationDate = partial.InstalationDate ?? CustomEventLib.CurrentDateTime,
                DailySessionTimeStamp = partial.DailySessionTimeStamp ?? CustomEventLib.CurrentDateTime,
            };

    private static PartialData? ReadWhatFits(string stored) =>
        JsonForm.Record.ReadWhatFits<PartialData>(DataCache.DecodeBase64(stored), faults: []);

    /// <summary>The record, of which any part may be missing.</summary>
    public sealed class PartialData
    {
        public List<string>? WaitingToBeSentEvents = [];
        public List<string>? TriggeredConditions = [];
        public Dictionary<CustomEventTrigger, long>? Events = [];
        public DateTime? InstalationDate;
        public DateTime? DailySessionTimeStamp;
    }
}
