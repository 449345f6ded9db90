using Engine;
using Ostrel;

namespace OstrelTests;

/// <summary>Drives a mediation as the module does.</summary>
internal static class Mediations
{
    public static readonly AdsPermissions Everything = new(true, true, true, true);

    /// <param name="mediation">A new one.</param>
    /// <param name="config">Gets the times that it lacks.</param>
    /// <param name="permissions">What the player may get; everything when there is none.</param>
    public static T SetUp<T>(this T mediation, AdsConfig config, Func<AdsPermissions>? permissions = null)
        where T : IMediation
    {
        config.RemoteData.Timers = config.RemoteData.Timers.Resolve(mediation.TimerData);
        mediation.Setup(
            new AdsFactory(new FactoryUnitData(
                FooterUnit.Create, MrecUnit.Create, InterstitialUnit.Create, RewardedUnit.Create)),
            config, new PaidEventsSender(new SceneObject("revenue"), RemoteConfig.Instance, "1.0"), () => { },
            permissions ?? (() => Everything), MediatorLocator.Resolve<ICoreEvent>()!);
        return mediation;
    }

    public static void BuildUnits(this IMediation mediation, TestGame game)
    {
        var build = mediation.RecreateAdUnitsAsync();
        game.RunUntil(() => build.IsCompleted);
        build.Wait();
    }
}
