namespace Ostrel;

/// <summary>Makes the units. Each has its own function, so that the module decides which ones there are.</summary>
public readonly record struct FactoryUnitData(
    Func<FooterUnit.CtorData, IBannerUnit> FooterUnitFunc, Func<MrecUnit.CtorData, IMrecUnit> MrecUnitFunc,
    Func<InterstitialUnit.CtorData, IInterstitialUnit> InterstitialUnitFunc,
    Func<RewardedUnit.CtorData, IRewardedUnit> RewardedUnitFunc);

/// <summary>Makes the clients of one network, from the ids of the advertisement and of its Amazon slot. Fast ones have
/// no slot.</summary>
public readonly record struct FactoryClientData(
    Func<string, string, IBannerAdClient> FooterClientFunc, Func<string, string, IMrecAdClient> MrecClientFunc,
    Func<string, string, IFullscreenAdClient> InterstitialClientFunc,
    Func<string, IFullscreenAdClient> FastInterstitialClientFunc,
    Func<string, string, IRewardedAdClient> RewardedClientFunc, Func<string, IRewardedAdClient> FastRewardedClientFunc);

/// <summary>Decides whether a mediation's unit of some kind stays, and makes the one that takes its place.</summary>
public sealed class AdsFactory(FactoryUnitData unitData)
{
    private FactoryClientData _clientData = new(
        EmptyFooterClient.Create, EmptyMrecClient.Create, EmptyInterstitialClient.CreateNormal,
        EmptyInterstitialClient.CreateFast, EmptyRewardedClient.CreateNormal, EmptyRewardedClient.CreateFast);

    /// <summary>What may be the case with the present unit. The log names it.</summary>
    private enum Case
    {
        NotAllowedWhenNonEmpty,
        NotAllowedWhenEmpty,
        EmptyUnitIdWhenNonEmpty,
        EmptyUnitIdWhenEmpty,
        ShouldBeNonEmptyWhenNonEmptyAndUnitIdChanged,
        ShouldBeNonEmptyWhenNonEmptyAndNonNull,
        ShouldBeNonEmptyWhenEmptyOrNull,
    }

    /// <summary>From now on units get these clients.</summary>
    public AdsFactory AppendClientData(FactoryClientData clientData)
    {
        _clientData = clientData;
        return this;
    }

    /// <param name="existingType">The class of the present unit, if there is one.</param>
    /// <param name="isAllowed">Whether the player may get this kind now.</param>
    /// <param name="existingId">The present unit's id.</param>
    /// <param name="unitId">The id that is set up; none switches the kind off.</param>
    /// <param name="amazonId">The Amazon slot that bids for it.</param>
    /// <param name="paidEventsSender">Hears what the advertisements earn.</param>
    /// <param name="mediator">Hears of each load.</param>
    /// <param name="refreshTimer">Seconds until the next advertisement.</param>
    /// <param name="tryAgainTimer">Seconds until a failed load is repeated.</param>
    /// <param name="newUnit">Takes the present unit's place, when the answer is true.</param>
    public bool ShouldCreateNewFooter(
        Type? existingType, bool isAllowed, string? existingId, string? unitId, string amazonId,
        PaidEventsSender paidEventsSender, IMediator<ICoreEvent> mediator, float refreshTimer, float tryAgainTimer,
        out IBannerUnit? newUnit) =>
        ShouldCreateNew("Footer", existingType, isAllowed, existingId, unitId, EmptyFooterUnit.Instance, id =>
            unitData.FooterUnitFunc(new FooterUnit.CtorData(
                _clientData.FooterClientFunc(id, amazonId), paidEventsSender, mediator, refreshTimer, tryAgainTimer)),
            out newUnit);

    /// <inheritdoc cref="ShouldCreateNewFooter"/>
    public bool ShouldCreateNewMrec(
        Type? existingType, bool isAllowed, string? existingId, string? unitId, string amazonId,
        PaidEventsSender paidEventsSender, IMediator<ICoreEvent> mediator, float refreshTimer, float tryAgainTimer,
        out IMrecUnit? newUnit) =>
        ShouldCreateNew("Mrec", existingType, isAllowed, existingId, unitId, EmptyMrecUnit.Instance, id =>
            unitData.MrecUnitFunc(new MrecUnit.CtorData(
                _clientData.MrecClientFunc(id, amazonId), paidEventsSender, mediator, refreshTimer, tryAgainTimer)),
            out newUnit);

    /// <inheritdoc cref="ShouldCreateNewFooter"/>
    /// <param name="fastUnitId">The id of fast advertisements; none switches them off.</param>
    /// <param name="onFullScreenAdsClosed">Runs after every close, before the caller hears of it.</param>
    public bool ShouldCreateNewInterstitial(
        Type? existingType, bool isAllowed, string? existingId, string? unitId, string amazonId,
        PaidEventsSender paidEventsSender, string? fastUnitId, IMediator<ICoreEvent> mediator, float tryAgainTimer,
        Action? onFullScreenAdsClosed, out IInterstitialUnit? newUnit) =>
        ShouldCreateNew(
            "Interstitial", existingType, isAllowed, existingId, unitId, EmptyInterstitialUnit.Instance, id =>
            unitData.InterstitialUnitFunc(new InterstitialUnit.CtorData(
                () => _clientData.InterstitialClientFunc(id, amazonId),
                Fast(_clientData.FastInterstitialClientFunc, fastUnitId), paidEventsSender, mediator, tryAgainTimer,
                onFullScreenAdsClosed)),
            out newUnit);

    /// <inheritdoc cref="ShouldCreateNewInterstitial"/>
    public bool ShouldCreateNewRewarded(
        Type? existingType, bool isAllowed, string? existingId, string? unitId, string amazonId,
        PaidEventsSender paidEventsSender, IMediator<ICoreEvent> mediator, float tryAgainTimer, string? fastUnitId,
        Action? onFullScreenAdsClosed, out IRewardedUnit? newUnit) =>
        ShouldCreateNew("Rewarded", existingType, isAllowed, existingId, unitId, EmptyRewardedUnit.Instance, id =>
            unitData.RewardedUnitFunc(new RewardedUnit.CtorData(
                () => _clientData.RewardedClientFunc(id, amazonId),
                Fast(_clientData.FastRewardedClientFunc, fastUnitId), paidEventsSender, mediator, tryAgainTimer,
                onFullScreenAdsClosed)),
            out newUnit);

    private static Func<IFullscreenAdClient>? Fast(Func<string, IFullscreenAdClient> create, string? id) =>
        string.IsNullOrEmpty(id) ? null : () => create(id);

    private static bool ShouldCreateNew<TUnit>(
        string kind, Type? existingType, bool isAllowed, string? existingId, string? unitId, TUnit emptyUnit,
        Func<string, TUnit> create, out TUnit? newUnit) where TUnit : class
    {
        var isEmpty = existingType == emptyUnit.GetType();
        var found = !isAllowed ? isEmpty ? Case.NotAllowedWhenEmpty : Case.NotAllowedWhenNonEmpty
            : string.IsNullOrEmpty(unitId) ? isEmpty ? Case.EmptyUnitIdWhenEmpty : Case.EmptyUnitIdWhenNonEmpty
            : isEmpty || existingType is null ? Case.ShouldBeNonEmptyWhenEmptyOrNull
            : existingId != unitId ? Case.ShouldBeNonEmptyWhenNonEmptyAndUnitIdChanged
            : Case.ShouldBeNonEmptyWhenNonEmptyAndNonNull;
        Debug.Log($"ShouldCreateNew{kind} resolved to {found}");
        newUnit = found switch
        {
            Case.NotAllowedWhenNonEmpty or Case.EmptyUnitIdWhenNonEmpty => emptyUnit,
            Case.ShouldBeNonEmptyWhenNonEmptyAndUnitIdChanged or Case.ShouldBeNonEmptyWhenEmptyOrNull => Create(),
            _ => null,
        };
        return newUnit is not null;

        // A network that refuses one kind still has the others.
        TUnit Create()
        {
            var made = emptyUnit;
            Services.Tell(() => made = create(unitId!), $"the unit {kind}");
            return made;
        }
    }
}
