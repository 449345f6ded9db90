/*
 * Turns the messages that arrive on the publisher's bus into this game's own analytics events and
 * queues them. The constructor hands the keys to the base class and subscribes the adapter; from
 * then on the bus calls the handlers. Most of them copy the message field by field, so a new field
 * in a message goes unreported until it is added here.
 */
using System.Globalization;
using Ostrel;
using Pellar.BrindleEvents.Special;

namespace Mahjong;

public sealed class MahjongBrindleAdapter : ABrindleAdapter, IBrindleSpecialAdapter
{
    /// <summary>
    /// The base constructor has finished before the subscription is made, so no handler can run on
    /// a half-built base.
    /// </summary>
    public MahjongBrindleAdapter(IMediator<IBrindleEvent> mediator, string apiKey, string hmacKey)
        : base(new BrindleBusinessLayerDelegate(), apiKey, hmacKey) =>
        mediator.SubscribeFrom<IBrindleSpecialAdapter>(this);

    public void HandleInAppPurchase(BrindleGeneralInAppPurchase message) => Queue(new InAppPurchase(), message);

    public void HandleAttribution(BrindleGeneralAttribution message) =>
        new UaTracker { Network = message.Network, Campaign = message.Campaign }.Queue();

    /// <summary>
    /// The amount is sent as text. The invariant culture keeps its form the same whatever the
    /// language of the device.
    /// </summary>
    public void HandleAdRevenue(BrindleGeneralAdRevenue message) => new AdRevenue
    {
        AdType = message.AdType,
        LocalCurrency = message.LocalCurrency,
        MicrosValue = message.MicrosValue.ToString(CultureInfo.InvariantCulture),
        Network = message.Network,
    }.Queue();

    public void HandleMatchStart(BrindleSpecialMatchStart message) => new MatchStart
    {
        StartType = message.StartType,
        Theme = message.Theme,
        GameMode = message.GameMode,
        GameType = message.GameType,
        LevelIndex = message.LevelIndex,
        RealLevelIndex = message.RealLevelIndex,
    }.Queue();

    /// <summary>
    /// Repeats the fields that describe the level in the start event, except the start type, and
    /// adds the outcome and how often each help was used.
    /// </summary>
    public void HandleMatchEnd(BrindleSpecialMatchEnd message) => new Match
    {
        Duration = message.Duration,
        Theme = message.Theme,
        GameMode = message.GameMode,
        GameType = message.GameType,
        LevelIndex = message.LevelIndex,
        RealLevelIndex = message.RealLevelIndex,
        ShuffleUseCount = message.ShuffleUseCount,
        HintUseCount = message.HintUseCount,
        UndoUseCount = message.UndoUseCount,
        ReviveUseCount = message.ReviveUseCount,
        ExtraSpaceUseCount = message.ExtraSpaceUseCount,
        Score = message.Score,
        StarsCollected = message.StarsCollected,
    }.Queue();
}
