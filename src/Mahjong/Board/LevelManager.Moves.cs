/*
 * Plays the moves of the board and applies their results when they land. A tapped tile flies to
 * the bar through MoveTileToBottom, and OnTileLanded then reveals it, scores a match, gives jokers
 * their face and passes the matched tiles to RemoveTiles. Layers fly through AnimateOffScreen and
 * AnimateLayersInLevel, which share layersFlight so that StopRunningMoves can kill the latest one.
 * Both switch the input off at their start, and the flight in switches it on again at its end,
 * except in the tutorial's first level. As layers land, the ones below are tested again for what
 * covers them.
 */
using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Everything that moves on the board: tapped tiles, layers that fly in and out, revive and shuffle.</summary>
public sealed partial class LevelManager
{
    private const int MatchesOfARevive = 2;

    /// <summary>Where the points appear, seen from the landed tile.</summary>
    private static readonly Vector3 ScorePopupOffset = new(-0.45f, 0.6f, 0);

    /// <summary>The latest flight of the layers, in or out.</summary>
    private Sequence? layersFlight;

    /// <summary>
    /// Starts the flight and leaves everything that depends on the match to OnTileLanded. The
    /// match, the reserved jokers and the end of the game are already decided by the caller and are
    /// only carried along.
    /// </summary>
    public override void MoveTileToBottom(
        TileView tileView, (bool IsMatch, List<TileView> Tiles, int JokerCount) eligibleToRemove,
        TileViewSelector.TileSelectionInfo selectionInfo, (bool HasEnded, Action? Action) gameEndedAndWonAndAction,
        List<TileView> reservedJokerTiles, OrderedDictionary<int, LayerData> currentLayerData)
    {
        tileView.SetSortingLayer(Constants.SORTING_BOTTOM_BAR);
        if (selectionInfo.isHint)
        {
            tileView.UpdateSpriteBasedOnState();
        }
        // The input goes off at the tap that ends the game and not at the landing, so that no
        // further tile can be tapped during the flight.
        if (gameEndedAndWonAndAction.HasEnded)
        {
            BaseEventsManager.Get?.OnDisableInput(this);
        }
        tileView.Object.PunchScale(scaleUpVector, timings.tileScaleUpDownDuration, swings: 1, elasticity: 0);
        // Looked up before the flight, in the layer data that the caller passed in, so the landing
        // works on the same record. It may be null when no layer knows the tile.
        var tileData = GetTileDataFromTileView(tileView, currentLayerData);
        tileView.AnimateTile(() => OnTileLanded(
            tileView, tileData, eligibleToRemove, selectionInfo, gameEndedAndWonAndAction, reservedJokerTiles,
            currentLayerData));
    }

    public override void RemoveTiles(
        List<TileView> tileViewsToRemove, TileViewSelector.TileSelectionInfo selectionInfo, Action? action, bool delay)
    {
        // Matched tiles leave the undo system before the base class removes them, so that an undo
        // cannot ask for a tile that is gone.
        foreach (var tile in tileViewsToRemove)
        {
            MahjongEventsManager.Get?.RemoveFromUndoSystem(tile.uniqueId, this);
        }
        base.RemoveTiles(tileViewsToRemove, selectionInfo, action, delay);
    }

    public override void StopRunningMoves()
    {
        base.StopRunningMoves();
        layersFlight?.Kill();
    }

    /// <summary>
    /// Runs as a routine: nothing happens, not even the input going off, until StartRoutine or
    /// another caller steps through it.
    /// </summary>
    public override IEnumerator<Wait?> AnimateLayersInLevel(bool isShuffle, bool isTutorialAndInFirstLevel)
    {
        BaseEventsManager.Get?.OnDisableInput(this);
        var flight = layersFlight = Game.Tweens.Sequence();
        foreach (var (layerId, layer) in layerViewsInLevel)
        {
            if (layer.isCleared)
            {
                continue;
            }
            var flyIn = layer.AnimateInGameScreen();
            // Layer 0 has nothing below it. The landing of a higher layer can cover tiles further
            // down, so these are tested again.
            if (layerId > 0)
            {
                flyIn.WhenDone(() => StartRoutine(WaitOneFrameToUpdateTiles(layerId)));
            }
            // The delay follows the layer's id and not its turn in the loop, so a cleared layer
            // leaves a gap. With 0.1 seconds between layers, layer 3 starts at 0.3 even when layer
            // 2 is skipped.
            flight.Insert(timings.TimeBetweenLayers * layerId, flyIn);
        }
        flight.WhenStarted(() => AudioManager.Get?.ShuffleSound());
        flight.WhenDone(() =>
        {
            if (!isTutorialAndInFirstLevel)
            {
                BaseEventsManager.Get?.OnEnableInput(this);
            }
            // A shuffle happens in the middle of a level, so the timer is not started and the
            // level is not announced as opened a second time.
            if (!isShuffle)
            {
                TimeManager.Get!.StartTimer();
                // In the same moment as the input: a level that is won at once has its results.
                MahjongEventsManager.Get!.OnLevelOpened(Opened, this);
            }
        });
        yield return flight;
    }

    /// <summary>Flies all layers out of sight; the sequence plays by itself.</summary>
    public override Sequence AnimateOffScreen(bool isShuffle, bool isResettingLevel)
    {
        // The input is not switched on again here. Whoever starts this flight has to see to that,
        // as ShufflePowerUp does by letting the layers fly in afterwards.
        BaseEventsManager.Get?.OnDisableInput(this);
        var flight = layersFlight = Game.Tweens.Sequence();
        foreach (var layer in layerViewsInLevel.Values.Where(layer => !layer.isCleared))
        {
            // Inserted at 0, so that all layers leave together, unlike the staggered flight in.
            flight.Insert(0, layer.AnimateOffScreen(this, isShuffle));
        }
        if (isResettingLevel)
        {
            foreach (var tile in BottomBarManager.Get!.GetBottomBarTilesViews())
            {
                flight.Insert(0, tile.Object.ScaleTo(0, BarGrowSeconds));
            }
        }
        flight.WhenStarted(() => AudioManager.Get?.ShuffleSound());
        return flight;
    }

    public void ShufflePowerUp()
    {
        // The shuffle of the data comes first. Each layer then takes its new faces from its tiles
        // once it is out of sight, and flies in with them.
        PowerUps.ShufflePowerUp(this, Opened.LayerData.Values.ToList());
        AnimateOffScreen(isShuffle: true, isResettingLevel: false).WhenDone(
            () => StartRoutine(AnimateLayersInLevel(isShuffle: true, isTutorialAndInFirstLevel: false)));
    }

    /// <summary>Frees the bar by playing two matches in the player's place.</summary>
    public void OnRevive(BottomBarTileView[] bottomBarTiles)
    {
        Debug.Log("LevelManager Revive");
        BaseEventsManager.Get?.OnDisableInput(this);
        StartRoutine(PlayRevive(bottomBarTiles));
    }

    public void UpdateStateOfTiles()
    {
        foreach (var layer in layerViewsInLevel.Values)
        {
            layer.UpdateStateOfTiles(recordForTest: false);
        }
    }

    /// <summary>Tests only what is still on the board, from the top layer down.</summary>
    public void UpdateStateOfRemainingTiles()
    {
        // Reversed because layers are stored from the bottom up.
        foreach (var layer in layerViewsInLevel.Values.Reverse())
        {
            layer.UpdateStateOfRemainingTiles();
        }
    }

    /// <summary>Puts all layers in place at once, without their flight; for developers' tools.</summary>
    public void InstantPositionLayers()
    {
        foreach (var layer in layerViewsInLevel.Values.Where(layer => !layer.isCleared))
        {
            layer.MoveToStartPos();
        }
        UpdateStateOfRemainingTiles();
    }

    public IEnumerator<Wait?> UpdateStateOfTilesWithDelay(float seconds)
    {
        // The wait lets the board settle before its blockers are recorded. The blueprint is
        // written last, when every layer has been tested with recording on.
        yield return Wait.Seconds(seconds);
        foreach (var layer in layerViewsInLevel.Values)
        {
            layer.UpdateStateOfTiles(recordForTest: true);
        }
        BoardRecorder.Current?.WriteLevelBlueprint(Opened.Level);
    }

    /// <summary>Waits until the frame is complete, so that everything stands in place, and then tests the layers below
    /// this index.</summary>
    public IEnumerator<Wait?> WaitOneFrameToUpdateTiles(int index)
    {
        yield return Wait.EndOfFrame;
        // The index itself is left out: index 3 tests layers 0, 1 and 2. An id without a layer is
        // skipped.
        for (var layerId = 0; layerId < index; layerId++)
        {
            if (layerViewsInLevel.TryGetValue(layerId, out var layer))
            {
                layer.UpdateStateOfTiles(recordForTest: false);
            }
        }
    }

    private void OnTileLanded(
        TileView tileView, TileData? tileData, (bool IsMatch, List<TileView> Tiles, int JokerCount) match,
        TileViewSelector.TileSelectionInfo selectionInfo, (bool HasEnded, Action? Action) gameEnd,
        List<TileView> reservedJokers, OrderedDictionary<int, LayerData> layerData)
    {
        // Remembered because the type is overwritten next, while the removal at the end still
        // needs to know whether a face has just been revealed.
        var wasQuestion = tileView.tileType == TileType.Question;
        if (wasQuestion)
        {
            // View and data both become normal before any jokers are turned. The landed tile may
            // be the face that they copy, and they would otherwise become question tiles.
            tileView.tileType = TileType.Normal;
            if (tileData is not null)
            {
                tileData.tileType = TileType.Normal;
            }
            tileView.Reveal(instant: false);
        }
        tileView.SetMaskInteraction(MaskInteraction.VisibleInside);
        // Without a match, or when the tile is already being removed, only the action for the end
        // of the game is left to run.
        if (!match.IsMatch || tileView.isRemoving)
        {
            gameEnd.Action?.Invoke();
            return;
        }
        // Matches played by a revive raise ReviveMatchLanded and earn no points.
        if (selectionInfo.isRevive)
        {
            Game.Log.Guard(ReviveMatchLanded);
        }
        else
        {
            var point = gameCamera.WorldToDisplay(tileView.Object.Position + ScorePopupOffset);
            MahjongEventsManager.Get?.OnPlayerScored(new Vector3(point, 0), this);
        }
        var hasJokers = match.Tiles.Exists(tile => tile.tileType == TileType.Joker);
        // A match made of jokers alone has no face to copy, so its tiles are removed as jokers.
        if (hasJokers && match.Tiles.Find(tile => tile.tileType != TileType.Joker) is { } face)
        {
            foreach (var joker in match.Tiles.Where(tile => tile.tileType == TileType.Joker).ToArray())
            {
                TurnJoker(joker, face, layerData, instant: false);
            }
            // Example: two tiles of a face and one joker match. One tile of that face is still on
            // the board, and the two reserved jokers join it, which makes three again.
            foreach (var joker in reservedJokers)
            {
                TurnJoker(joker, face, layerData, instant: true);
            }
        }
        // The action for the end of the game is handed on to the removal here and not invoked, so
        // it runs once on either path. The delay leaves time to see a face that has just been
        // revealed.
        RemoveTiles(match.Tiles, selectionInfo, gameEnd.Action, delay: hasJokers || wasQuestion);
    }

    private void TurnJoker(
        TileView joker, TileView face, OrderedDictionary<int, LayerData> layerData, bool instant)
    {
        joker.sharedId = face.sharedId;
        joker.tileType = face.tileType;
        joker.ChangeTileScriptable(face.Scriptable!);
        // Lifts the block that GetReservedJokerTiles put on a reserved joker.
        joker.SetClickable(true);
        // The data has to change together with the view, or a restored board would show the joker
        // again.
        if (GetTileDataFromTileView(joker, layerData) is { } data)
        {
            data.sharedId = face.sharedId;
            data.tileType = face.tileType;
        }
        joker.Reveal(instant);
    }

    private IEnumerator<Wait?> PlayRevive(BottomBarTileView[] bottomBarTiles)
    {
        // Each round has the hint logic pick a match and waits before the next, so the second pick
        // sees the bar after the first match. With the default pause of 1.3 seconds, the input
        // comes back after about 2.6 seconds.
        for (var i = 0; i < MatchesOfARevive; i++)
        {
            foreach (var tile in SelectHint(bottomBarTiles, isRevive: true))
            {
                Debug.Log($"{tile.sharedId} {tile.layerParent} {tile.Object.Position}");
            }
            AudioManager.Get?.TileSelected();
            yield return _delayBetweenMatchesOnRevive;
        }
        BaseEventsManager.Get?.OnEnableInput(this);
    }
}
