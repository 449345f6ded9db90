/*
 * Builds the playing scene in one pass and then connects it. Build creates the managers, the
 * camera, the bottom bar and the HUDs, hands them to LevelManager and GameManager, and lets the
 * templates add their screens around the shared events manager. The last part subscribes game,
 * score, bar and background to the events, so that a request raised by a screen reaches its
 * handler without the two knowing each other. Order matters, since later steps take the objects
 * that earlier ones return.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>The scene in which levels are played: the managers, the board with its bar, and the screens over
/// them.</summary>
public sealed class GameScene : Scene
{
    private const int LayersMadeAhead = 12;
    private const int TilesMadeAhead = 90;

    private static AssetStore Assets => Game.Current.Assets;

    /// <summary>The classic progression; tests may play another.</summary>
    public MainJourney MainJourney { get; init; } = Assets.Get<MainJourney>();

    /// <summary>
    /// The default is fetched from the assets during construction even when an initializer then
    /// replaces it, so Game.Current must exist before the scene is created.
    /// </summary>
    public MonthlyJourney MonthlyJourney { get; init; } = Assets.Get<MonthlyJourney>();

    public override void Build()
    {
        // Defined first, so that the bar and the tiles built below can sort by these names.
        SortingLayer.Define(Constants.SORTING_BOTTOM_BAR, Constants.SORTING_HIGHLIGHT);
        var managers = new SceneObject("Managers");
        // Made early because the HUDs and nearly all the screens below take it as an argument.
        var events = managers.Add<MahjongEventsManager>();
        managers.Add<TileViewSelector>();
        managers.Add(new JourneyTimeManager { monthlyJourney = MonthlyJourney });
        var camera = new SceneObject("Camera") { Position = new Vector3(0, 0, -100) }.Add<Camera>(
            view => view.Size = Constants.DEFAULT_ORTHOGRAPHIC_SIZE);
        var bar = BottomBar.Build(null, camera, Look.Sprite("bar"), Look.Sprite("bar-extra"));
        var huds = Huds.Build(events, bar);
        var time = managers.Add<TimeManager>(clock =>
            clock.onMonthChangeListener = events.onMonthChange.Listen(clock.OnMonthChange));
        var undo = managers.Add<UndoManager>();
        var score = managers.Add<ScoreManager>();
        var audio = managers.Add<AudioManager>();
        var haptics = managers.Add<HapticsManager>();
        // Gets the same monthly journey object as JourneyTimeManager above; give both the same
        // one, or they would work on different journeys.
        var data = managers.Add(new DataManager { mainJourney = MainJourney, monthlyJourney = MonthlyJourney });
        var levels = managers.Add(new LevelManager
        {
            tilesDatabase = TilesScriptablesDatabase.Get,
            specialCharactersConfiguration = SpecialTilesConfiguration.Get,
            gameCamera = camera,
            board = new SceneObject("Board"),
            layerViewPooler = AddPool("Layers", TileTemplate.BuildLayer, LayersMadeAhead),
            tileViewPooler = AddPool("Tiles", parent => TileTemplate.Build(parent, BoardLook.Tile), TilesMadeAhead),
        });
        // One set of entries serves both GameManager, which gets sound and vibration, and the
        // settings screen, which gets them all. A second instance would separate the switches from
        // what they control.
        var settings = new SettingsEntries();
        // The boardFrame function reads the HUD positions when it is called, not while the scene
        // is being built.
        var game = managers.Add(new GameManager
        {
            settingsConfiguration = SettingsConfiguration.Get,
            gameViewCamera = camera,
            boardFrame = () => (huds.Top.BoundPos.Y, huds.Bottom.BoundPos.Y),
            levelManager = levels,
            dataManager = data,
            bottomBarManager = bar,
            undoManager = undo,
            timeManager = time,
            audioManager = audio,
            hapticsManager = haptics,
            sound = settings.Sound,
            vibration = settings.Vibration,
        });
        managers.Add<MahjongNotificationsManager>();
        managers.Add<InterstitialMediator>();
        managers.Add<MahjongRewardedManager>();
        var background = managers.Add(new GameBackgroundController
        {
            background = Backdrop.Build(camera),
            formerBackground = Backdrop.Build(camera, isInFront: true),
        });
        // GameInput switches the HUDs and the board off in OnCreated, so it needs the canvas
        // beforehand, and play stays blocked until onEnableInput.
        managers.Add(new GameInput { huds = huds.Canvas });
        managers.Add<MahjongDebugCanvas>();
        // The mask limits the ray to board tiles. A tile moved to another layer is no longer hit
        // until something moves it back, as Move.Undo does.
        managers.Add(new CameraRaycast
        {
            raycastCamera = camera,
            layerMask = LayerMask.Of(Engine.Layer.Named(nameof(SceneObjectLayer.InGameTile))),
        });

        TutorialTemplate.Build(events, camera, huds);
        ScoreTemplates.Build(events);
        PauseTemplates.BuildPause(events);
        PauseTemplates.BuildRestart(events);
        ReviveTemplates.Build(events);
        PowerUpsTemplates.Build(events);
        StoreTemplates.Build(events);
        BoosterTemplates.Build(events);
        ResultsTemplates.Build(events);
        JourneyTemplates.BuildMap(events);
        JourneyResultsTemplates.Build(events);
        JourneyPopupTemplates.Build(events);
        LevelsTemplates.Build(events);
        ChestTemplates.Build(events);
        // The settings screen is built first, as the argument, and its result is passed to the
        // mini store.
        MoreGamesTemplates.BuildMiniStore(events, SettingsTemplates.Build(events, settings.All));
        WindowTemplates.BuildController();
        MessageTemplates.BuildPopup(events);
        ToastTemplates.Build();

        events.onThemeSet.Listen(background.SetTheme);
        events.OnUpdateDataRequiredFromCloud += () => LoadingNotificationSystem.Instance?.ShowNotificationWithText(
            "ma_loading_level_notification", "Loading saved level", keepNotificationOnTime: 1.5f);
        levels.Dealing += GameAnalytics.SendLevelStart;
        // Handed over as a function, so the count is the one at the time of asking.
        Analytics.CompletedEndlessLevels = () => data.endlessMode.levelsCompleted;
        // This and PlayerScored below take the oldest points from one queue, so a landing must
        // call exactly one of them. With 10 and 20 waiting, a landing that called neither would
        // leave the 10 to be shown for the next match.
        levels.ReviveMatchLanded += score.ShowPointsSilently;
        events.onPopFromStack.Listen(game.PopFromStack);
        events.onRemoveFromUndoSystem.Listen(game.RemoveFromUndoSystem);
        events.onPlayerScoredFirstEvent.Listen(score.PlayerScored);
        score.PointsAddedSilently += huds.Top.AddPoints;
        // Ends the combo only; points still waiting to land stay in the queue.
        events.resetComboTimer.Listen(score.Reset);
        events.onExtraSlotStateChanged.Listen(bar.OnExtraSlotStateChanged);
        events.onUndo.Listen(game.Undo);
        events.onHint.Listen(game.Hint);
        events.onShuffle.Listen(game.Shuffle);
        events.onRevive.Listen(game.Revive);
        events.onSkipTutorial.Listen(game.OnSkipTutorial);
        events.onBottomHudPositionSet.Listen(game.OnBottomHudPositionSet);
    }

    private static ObjectPooler AddPool(string name, Func<SceneObject, SceneObject> template, int madeAhead) =>
        new SceneObject(name).Add(new ObjectPooler { itemToPool = new PoolItem(template, madeAhead) });
}
