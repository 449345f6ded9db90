namespace Ostrel.OldHVCustomEvents;

/// <summary>The counters of the old files. The numbers of <see cref="CustomEventTrigger"/> differ.</summary>
public enum HVCustomEventTriggerType
{
    ENDGAME = 0,
    INTERSTITIAL = 1,
    STARTSESSION = 2,
    DAILYSESSION = 3,
    SECONDSPLAYED = 4,
}
