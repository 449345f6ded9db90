using Engine;
using Ostrel;
using Phone;

namespace Mahjong;

/// <summary>Starts the app for a scene that is shown alone, without the title: its player has answered all questions
/// long ago.</summary>
public static class ReturningPlayer
{
    public static IReadOnlyList<StartHook> Hooks { get; } =
    [
        new(StartPhase.CodeLoaded, AnswerQuestions),
        .. MahjongStart.Hooks,
        new(StartPhase.BeforeFirstScene, RemoteConfig.StartAtOnce),
        new(StartPhase.AfterFirstScene, StartLibrary),
    ];

    private static void AnswerQuestions()
    {
        if (!DataCache.HasData(TermsConsentProvider.DataKey))
        {
            DataCache.SaveInt(TermsConsentProvider.DataKey, 1);
            DataCache.SaveInt(ATargetedAdsConsentProvider.DataKey, 1);
            new ConsentRecord { Need = ConsentNeed.Obtained, IsGiven = true }.Write();
            PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Granted);
            Game.Current.Preferences.SetInt(AppsflyerRemoteConfigMediator.SetupPrefsKey, 1);
        }
    }

    /// <summary>The title does so itself.</summary>
    private static void StartLibrary()
    {
        if (OstrelInitializer.Instance is null)
        {
            new SceneObject("Ostrel").Add<OstrelInitializer>();
        }
    }
}
