using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>What happens around the first scene without being asked: first what the library does, then what the game adds.
/// </summary>
public static class MahjongStart
{
    public static IReadOnlyList<StartHook> Hooks { get; } =
    [
        .. OstrelStart.Hooks,
        new(StartPhase.CodeLoaded, StorePacks.HandOver),
        new(StartPhase.CodeLoaded, HelpTemplates.HandOver),
        new(StartPhase.CodeLoaded, RatingTemplates.HandOver),
        new(StartPhase.CodeLoaded, BrindleSpecialInitializer.AfterAssembliesLoaded),
        new(StartPhase.AfterFirstScene, SimulationPage.AddForDevelopers),
    ];
}
