using Engine;
using Mahjong;

namespace SeedTester;

/// <summary>The game, in which a game of the solver is played once more.</summary>
public sealed class ReplayScene(SolvedPlay play) : Scene
{
    public override void Build()
    {
        TesterValidator? validator = null;
        new ScreenScene(new ScreenState(
            "replay", _ => validator!.SolveLevelAutomatically(), Level: play.LevelIndex)).Build();
        validator = new SceneObject("Validator").Add(new TesterValidator { TestedPlay = play });
    }
}
