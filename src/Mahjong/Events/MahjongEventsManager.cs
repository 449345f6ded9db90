using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>
/// The game's event hub. Screens listen to its channels; the rules and the screens raise them here. The plain
/// events at the end are for those who live longer or shorter than a screen.
/// </summary>
public sealed class MahjongEventsManager : BaseEventsManager
{
    private static readonly AppValue<MahjongEventsManager?> _instance = new();

    public readonly LevelRuntimeDataEvent onLevelOpened = new();

    /// <summary>Points, and where on the display they appear.</summary>
    public readonly FloatVector2Event onPlayerScored = new();

    /// <summary>A match has landed at this point of the display; its points are still to be told.</summary>
    public readonly Vector2Event onPlayerScoredFirstEvent = new();

    /// <summary>Unique id of a tile that can no longer be taken back.</summary>
    public readonly IntEvent onRemoveFromUndoSystem = new();

    /// <summary>How many levels are left until the journey opens.</summary>
    public readonly IntEvent openLevelUntilUnlockJourneyPopup = new();

    /// <summary>Whether the level was won, and what the player has reached in it.</summary>
    public readonly BoolLevelDataEvent onGameEnded = new();
    public readonly SimpleEvent onCloseLevel = new();
    public readonly SimpleEvent onRevive = new();
    public readonly SimpleEvent resetComboTimer = new();
    public readonly SimpleEvent onMonthChange = new();
    public readonly SimpleEvent showNewJourneyPopup = new();
    public readonly SimpleEvent showEndOfJourneyPopup = new();
    public readonly SimpleEvent onSkipTutorial = new();
    public readonly StringEvent onJourneyRemainingTimeChange = new();
    public readonly TransformEvent onBottomHudPositionSet = new();
    public readonly SeedEvent onSeedSet = new();

    public readonly SimpleEvent onUndo = new();
    public readonly SimpleEvent onHint = new();
    public readonly SimpleEvent onShuffle = new();

    /// <summary>How many the player has now.</summary>
    public readonly IntEvent onUndoChanged = new();

    /// <inheritdoc cref="onUndoChanged"/>
    public readonly IntEvent onHintChanged = new();

    /// <inheritdoc cref="onUndoChanged"/>
    public readonly IntEvent onShuffleChanged = new();

    /// <summary>Whether the extra slot is open.</summary>
    public readonly BoolEvent onExtraSlotStateChanged = new();

    /// <summary>Whether the monthly journey is played now.</summary>
    public readonly BoolEvent onChangeGameMode = new();
    public readonly RewardOfferGameEvent openBonusChestOfferEvent = new();
    public readonly SimpleEvent openBoosterOfferEvent = new();

    /// <summary>Where the player came from.</summary>
    public readonly StringEvent onStoreOpen = new();
    public readonly SimpleEvent onStoreClose = new();
    public readonly SimpleEvent onPauseGame = new();

    /// <summary>What to do afterwards, and whether the game has only just loaded.</summary>
    public readonly ActionBoolEvent onOpenLevels = new();

    /// <inheritdoc cref="onOpenLevels"/>
    public readonly ActionBoolEvent openJourneyUI = new();
    public readonly SimpleEvent onRestartGamePopup = new();
    public readonly SimpleEvent onExtraUndoPopup = new();
    public readonly SimpleEvent onExtraHintPopup = new();
    public readonly SimpleEvent onExtraShufflePopup = new();
    public readonly SimpleEvent onExtraSlotPopup = new();
    public readonly GenericModalEvent onShowGenericModal = new();
    public readonly SimpleEvent onShowSettings = new();
    public readonly SimpleEvent onCloseSettings = new();
    public readonly JourneyThemeEvent onThemeSet = new();

    /// <summary>The records are loaded; these are those of the current mode.</summary>
    public event Action<Data>? OnGameDataLoaded;
    public event Action? OnJourneyUnlockedEvent;
    public event Action? LevelOpening;
    public event Action? LevelOpened;

    /// <summary>Newer progress lies in the cloud and waits to be applied.</summary>
    public event Action? OnUpdateDataRequiredFromCloud;
    public event Action? OnInventoryChanged;

    public static new MahjongEventsManager? Get => SceneSingleton.Find(_instance);

    public void OnLevelOpened(LevelRuntimeData level, Component invoker)
    {
        onLevelOpened.Invoke(level, invoker);
        Game.Log.Guard(LevelOpened);
    }

    /// <summary>Tells that a match has landed; see <see cref="onPlayerScoredFirstEvent"/>.</summary>
    public void OnPlayerScored(Vector3 screenPosition, Component invoker) =>
        onPlayerScoredFirstEvent.Invoke(new Vector2(screenPosition.X, screenPosition.Y), invoker);

    public void RemoveFromUndoSystem(int tileUniqueId, Component invoker) =>
        onRemoveFromUndoSystem.Invoke(tileUniqueId, invoker);

    public void OpenLevelUntilUnlockJourneyPopup(int levelsLeft, Component invoker) =>
        openLevelUntilUnlockJourneyPopup.Invoke(levelsLeft, invoker);

    public void OnGameEnded(bool success, LevelProgressData level, Component invoker) =>
        onGameEnded.Invoke(success, level, invoker);

    public void OnCloseLevel(Component invoker) => onCloseLevel.Invoke(invoker);

    public void OnRevive(Component invoker) => onRevive.Invoke(invoker);

    public void ResetComboTimer(Component invoker) => resetComboTimer.Invoke(invoker);

    public void OnMonthChange(Component invoker) => onMonthChange.Invoke(invoker);

    public void ShowNewJourneyPopup(Component invoker) => showNewJourneyPopup.Invoke(invoker);

    public void ShowEndOfJourneyPopup(Component invoker) => showEndOfJourneyPopup.Invoke(invoker);

    public void SkipTutorial(Component invoker) => onSkipTutorial.Invoke(invoker);

    public void OnChangeJourneyRemainingTime(string remainingTime, Component invoker) =>
        onJourneyRemainingTimeChange.Invoke(remainingTime, invoker);

    public void OnBottomHudPositionSet(SceneObject bottomHud, Component invoker) =>
        onBottomHudPositionSet.Invoke(bottomHud, invoker);

    public void OnSeedSet(LevelSeedDistribution? seeds, Component invoker) => onSeedSet.Invoke(seeds, invoker);

    public void OnUndo(Component invoker) => onUndo.Invoke(invoker);

    public void OnHint(Component invoker) => onHint.Invoke(invoker);

    public void OnShuffle(Component invoker) => onShuffle.Invoke(invoker);

    /// <summary>Tells how many power-ups of a kind the player has now.</summary>
    public void OnPowerUpChanged(RewardType powerUp, int count, Component invoker)
    {
        var channel = powerUp switch
        {
            RewardType.Undo => onUndoChanged,
            RewardType.Hint => onHintChanged,
            RewardType.Shuffle => onShuffleChanged,
        };
        channel.Invoke(count, invoker);
    }

    public void OnUndoChanged(int count, Component invoker) => OnPowerUpChanged(RewardType.Undo, count, invoker);

    public void OnHintChanged(int count, Component invoker) => OnPowerUpChanged(RewardType.Hint, count, invoker);

    public void OnShuffleChanged(int count, Component invoker) => OnPowerUpChanged(RewardType.Shuffle, count, invoker);

    public void OnExtraSlotStateChanged(bool isUnlocked, Component invoker) =>
        onExtraSlotStateChanged.Invoke(isUnlocked, invoker);

    public void OnChangeGameMode(bool inJourney, Component invoker) => onChangeGameMode.Invoke(inJourney, invoker);

    public void OpenBonusChestOffer(RewardOfferInfo offer, Component invoker) =>
        openBonusChestOfferEvent.Invoke(offer, invoker);

    public void OpenBoosterOffer(Component invoker) => openBoosterOfferEvent.Invoke(invoker);

    public void OnStoreOpen(string origin, Component invoker) => onStoreOpen.Invoke(origin, invoker);

    public void OnStoreClose(Component invoker) => onStoreClose.Invoke(invoker);

    public void OnPauseGame(Component invoker) => onPauseGame.Invoke(invoker);

    public void OnOpenLevelsMenu(Action? callback, Component invoker, bool fromLoad) =>
        onOpenLevels.Invoke(callback, fromLoad, invoker);

    public void OpenJourneyUI(Action? callback, Component invoker, bool fromLoad) =>
        openJourneyUI.Invoke(callback, fromLoad, invoker);

    public void OnRestartGamePopup(Component invoker) => onRestartGamePopup.Invoke(invoker);

    public void OnExtraUndoPopup(Component invoker) => onExtraUndoPopup.Invoke(invoker);

    public void OnExtraHintPopup(Component invoker) => onExtraHintPopup.Invoke(invoker);

    public void OnExtraShufflePopup(Component invoker) => onExtraShufflePopup.Invoke(invoker);

    public void OnExtraSlotPopup(Component invoker) => onExtraSlotPopup.Invoke(invoker);

    public void ShowGenericMessagePopup(GenericModal modal, Component invoker) =>
        onShowGenericModal.Invoke(modal, invoker);

    public void OnShowSettings(Component invoker) => onShowSettings.Invoke(invoker);

    public void OnCloseSettings(Component invoker) => onCloseSettings.Invoke(invoker);

    public void OnThemeSet(BaseJourneyTheme theme, Component invoker) => onThemeSet.Invoke(theme, invoker);

    public void OnGameLoaded(Data data) => Game.Log.Guard(OnGameDataLoaded, data);

    public void OnJourneyUnlocked() => Game.Log.Guard(OnJourneyUnlockedEvent);

    public void OnLevelOpening() => Game.Log.Guard(LevelOpening);

    public void OnDataUpdateRequired() => Game.Log.Guard(OnUpdateDataRequiredFromCloud);

    public void InventoryChanged() => Game.Log.Guard(OnInventoryChanged);
}
