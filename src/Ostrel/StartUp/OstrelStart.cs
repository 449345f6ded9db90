/*
 * Pairs each piece of the library's start-up work with the phase it belongs to. Building the list
 * runs none of it; whoever reads Hooks has to call the actions. The phases matter to
 * ThreadManager: RecordMainThread stands in the first, because handing over work throws before it,
 * and CreateComponent in the last, where its scene object begins to drain the queue. In between,
 * the main thread runs its own actions at once, while those from other threads wait.
 */
using Engine;
using Kit;
using Ostrel.DebugSystem;
using Phone;

namespace Ostrel;

/// <summary>What the library does around the first scene without being asked; the app starts with these
/// hooks.</summary>
public static class OstrelStart
{
    /// <summary>
    /// Built once, when the class is first used. The lambdas put off their assignments until the
    /// hook is called, and Debug.Initialize gets a function, so TestDevice.Instance is not read
    /// while the list is built.
    /// </summary>
    public static IReadOnlyList<StartHook> Hooks { get; } =
    [
        new(StartPhase.CodeLoaded, Device.TurnOn),
        new(StartPhase.CodeLoaded, LocalizationSettings.Load),
        new(StartPhase.CodeLoaded, () => Words.TieToKey = LocalizedText.Tie),
        new(StartPhase.CodeLoaded, () => Words.Find = LocalizationController.Get),
        new(StartPhase.CodeLoaded, OstrelConfig.Preload),
        new(StartPhase.CodeLoaded, RemoteConfigDefaults.Preload),
        new(StartPhase.CodeLoaded, ThreadManager.RecordMainThread),
        new(StartPhase.CodeLoaded, MediatorLocator.RegisterCoreMediator),
        new(StartPhase.CodeLoaded, () => Debug.Initialize(() => TestDevice.Instance)),
        new(StartPhase.CodeLoaded, DataCacheIntMigrator.MigrateData),
        new(StartPhase.CodeLoaded, BrindleOstrelInitializer.AfterAssembliesLoaded),
        new(StartPhase.CodeLoaded, PhoneView.Start),
        new(StartPhase.BeforeFirstScene, Analytics.ListenToConsent),
        new(StartPhase.BeforeFirstScene, ConsentManager.BeforeSceneLoad),
        new(StartPhase.BeforeFirstScene, FirebaseCrashlytics.FollowConsent),
        new(StartPhase.BeforeFirstScene, BreadcrumbsController.BeforeSceneLoad),
        new(StartPhase.BeforeFirstScene, InstallationInfo.Initialize),
        new(StartPhase.BeforeFirstScene, Statistics.Initialize),
        new(StartPhase.BeforeFirstScene, HvFooterAdHeightInitializer.Initialize),
        new(StartPhase.BeforeFirstScene, OstrelHeightSupplierInjector.BeforeSceneLoad),
        new(StartPhase.BeforeFirstScene, FirebaseCore.Initialize),
        new(StartPhase.BeforeFirstScene, DebugMenuSystem.Create),
        new(StartPhase.AfterFirstScene, ThreadManager.CreateComponent),
        new(StartPhase.AfterFirstScene, StatusBar.Initialize),
        new(StartPhase.AfterFirstScene, FirebaseCore.AfterSceneLoad),
        new(StartPhase.AfterFirstScene, AppsFlyerInitializer.Init),
        new(StartPhase.AfterFirstScene, BrindleOstrelInitializer.AfterSceneLoad),
        new(StartPhase.AfterFirstScene, DebugConsoleManager.Initialize),
    ];
}
