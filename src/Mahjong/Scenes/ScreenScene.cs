using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The game of a player who has come far, with one of its screens open over a board.</summary>
public sealed class ScreenScene(ScreenState state) : Scene
{
    /// <summary>No advertisement comes between a screen and the developer who looks at it.</summary>
    internal static readonly AdVisibilityBan InterstitialBan = new("One screen is shown alone");

    private const double LongestWaitForAdvertisements = 3;

    public override void Build()
    {
        new GameScene().Build();
        new SceneObject("Screen").Add(new Opener { state = state });
    }

    /// <summary>Leaves the tutorial behind, as someone does who has played it.</summary>
    public static void EndTutorial()
    {
        var tutorial = DataManager.Get!.GetTutorialData();
        for (var step = 0; step <= TutorialManager.LastStepNumber; step++)
        {
            tutorial.OnCompleteStep(step);
        }
        tutorial.RemoveBans();
    }

    private sealed class Opener : Component
    {
        public ScreenState state = null!;

        protected override void OnStarted() => StartRoutine(Run());

        private IEnumerator<Wait?> Run()
        {
            yield return null;
            var events = MahjongEventsManager.Get!;
            var data = DataManager.Get!;
            if (state.Lesson is null)
            {
                EndTutorial();
            }
            data.ChangeGameMode(state.IsInJourney);
            var isOpen = false;
            events.LevelOpened += () => isOpen = true;
            var index = state.Lesson is { } lesson ? Lessons.Get[lesson].LevelIndex
                : state.IsInJourney ? 0
                : state.Level;
            var level = data.CurrentGameplayData.Levels.ElementAt(index);
            GameManager.Get!.OpenLevel(level.LevelInformation, comingFromPrevious: true, skipBoosterChecks: true);
            AdVisibilityBanManager.AddBan(HVAdType.Interstitial, InterstitialBan);
            yield return Wait.Until(() => isOpen);
            // A card beside a screen shows only if it has loaded before.
            var end = Game.Time.RealNow + LongestWaitForAdvertisements;
            yield return Wait.Until(() => Game.Time.RealNow > end
                || Ads.UnsafeInstance is { Mrec.IsAvailable: true, Rewarded.IsAvailable: true });
            state.Open(events);
        }
    }
}
