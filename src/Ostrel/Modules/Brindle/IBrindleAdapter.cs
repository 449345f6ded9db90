namespace Ostrel;

/// <summary>Turns the messages for the publisher into the records of one schema.</summary>
public interface IBrindleAdapter;

/// <summary>The schema that any game can speak.</summary>
public interface IBrindleGeneralAdapter : IBrindleAdapter
{
    void HandleClientInitExtended(BrindleGeneralClientInitExtended message);

    void HandleInAppPurchase(BrindleGeneralInAppPurchase message);

    void HandleRewardedVideo(BrindleGeneralRewardedVideo message);

    void HandleInterstitial(BrindleGeneralInterstitial message);

    void HandleAttribution(BrindleGeneralAttribution message);

    void HandleAdRevenue(BrindleGeneralAdRevenue message);

    void HandleMatchStart(BrindleGeneralMatchStart message);

    void HandleMatchEnd(BrindleGeneralMatchEnd message);
}

/// <summary>A game's own schema, which tells more of its levels.</summary>
public interface IBrindleSpecialAdapter : IBrindleAdapter
{
    void HandleClientInitExtended(BrindleGeneralClientInitExtended message);

    void HandleInAppPurchase(BrindleGeneralInAppPurchase message);

    void HandleRewardedVideo(BrindleGeneralRewardedVideo message);

    void HandleInterstitial(BrindleGeneralInterstitial message);

    void HandleAttribution(BrindleGeneralAttribution message);

    void HandleAdRevenue(BrindleGeneralAdRevenue message);

    void HandleMatchStart(BrindleSpecialMatchStart message);

    void HandleMatchEnd(BrindleSpecialMatchEnd message);
}

/// <summary>Marks the messages for the publisher's statistics.</summary>
public interface IBrindleEvent;

/// <summary>A level begins.</summary>
public readonly record struct BrindleSpecialMatchStart(
    string StartType, string Theme, string GameMode, string GameType, int LevelIndex, int RealLevelIndex)
    : IBrindleEvent;

/// <summary>A level was won.</summary>
public readonly record struct BrindleSpecialMatchEnd(
    int Duration, string Theme, string GameMode, string GameType, int LevelIndex, int RealLevelIndex,
    int ShuffleUseCount, int HintUseCount, int UndoUseCount, int ReviveUseCount, int ExtraSpaceUseCount, int Score,
    int StarsCollected) : IBrindleEvent;
