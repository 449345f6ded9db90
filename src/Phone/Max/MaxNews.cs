namespace Phone;

/// <summary>What MAX tells of an advertisement.</summary>
/// <param name="What">Never <see cref="AdEvent.Impression"/>: impressions are told of when they are paid.</param>
/// <param name="AdUnitId">The id under which it was loaded.</param>
/// <param name="NetworkName">Who has provided it.</param>
/// <param name="AdFormat">Its kind, in MAX's words.</param>
/// <param name="Revenue">What an impression earns, in dollars.</param>
/// <param name="Failure">Why it does not load or show.</param>
public sealed record MaxNews(
    AdEvent What, string AdUnitId, string NetworkName, string AdFormat, double Revenue, string Failure);
