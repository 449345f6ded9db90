/*
 * Turns general game messages from the mediator into publisher records and queues them. The
 * mediator calls one handler per message; the handler copies the fields its record needs, and
 * match and purchase records also take the current level from the delegate given to the
 * constructor.
 */
using Pellar.BrindleEvents.General;

namespace Ostrel;

public sealed class BrindleGeneralAdapter : ABrindleAdapter, IBrindleGeneralAdapter
{
    private readonly Func<float> _getTotalEndGame;

    public BrindleGeneralAdapter(
        IMediator<IBrindleEvent> mediator, Func<float> getTotalEndGame, string apiKey, string hmacKey)
        : base(new BrindleBusinessLayerDelegate(getTotalEndGame), apiKey, hmacKey)
    {
        _getTotalEndGame = getTotalEndGame;
        // Comes last because the handlers read _getTotalEndGame, which must be set before a
        // message arrives.
        mediator.SubscribeFrom<IBrindleGeneralAdapter>(this);
    }

    /// <summary>
    /// Read anew for each record; the cast drops the fraction, so 12.9 gives 12.
    /// </summary>
    private int LevelIndex => (int)_getTotalEndGame();

    public void HandleInAppPurchase(BrindleGeneralInAppPurchase message) =>
        Queue(new InAppPurchase { LevelIndex = LevelIndex, TransactionId = message.TransactionId }, message);

    public void HandleAttribution(BrindleGeneralAttribution message) =>
        new Attribution { Campaign = message.Campaign, MediaSource = message.Network }.Queue();

    public void HandleAdRevenue(BrindleGeneralAdRevenue message) => new AdRevenue
    {
        AdType = message.AdType,
        LocalCurrency = message.LocalCurrency,
        MicrosValue = message.MicrosValue,
        Network = message.Network,
        Mediation = message.Mediation,
        UserEngagementTimeMs = message.UserEngagementTimeMs,
    }.Queue();

    public void HandleMatchStart(BrindleGeneralMatchStart message) => new MatchStart
    {
        GameMode = message.GameMode,
        LevelIndex = LevelIndex,
        UserEngagementTimeMs = message.UserEngagementTimeMs,
    }.Queue();

    /// <summary>
    /// The level is read when the round ends, not carried over from HandleMatchStart, so the two
    /// records differ if the total changes in between.
    /// </summary>
    public void HandleMatchEnd(BrindleGeneralMatchEnd message) => new Match
    {
        GameMode = message.GameMode,
        LevelIndex = LevelIndex,
        Score = message.Score,
        UserEngagementTimeMs = message.UserEngagementTimeMs,
    }.Queue();
}
