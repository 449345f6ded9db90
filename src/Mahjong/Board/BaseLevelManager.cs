using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Turns the layers of a level into objects on the board, finds tiles, removes matched ones and plays the
/// hint.</summary>
public abstract class BaseLevelManager : Component
{
    /// <summary>Size of a matched tile when it begins to vanish.</summary>
    private const float ShrinkStartScale = 0.7f;
    private const float ShrinkSeconds = 0.2f;
    private const float DepthBetweenTiles = 0.01f;

    public TilesScriptablesDatabase tilesDatabase = null!;
    public Camera gameCamera = null!;
    public SceneObject board = null!;
    public ObjectPooler layerViewPooler = null!;
    public ObjectPooler tileViewPooler = null!;
    public Vector3 scaleUpVector = new(0.4f);

    protected AnimationTimings timings = null!;
    protected OrderedDictionary<int, LayerView> layerViewsInLevel = [];

    private const float _delayBeforeRemovingAfterRevealing = 0.35f;
    private const float _scaleUpAnimationDuration = 0.1f;

    private readonly List<Tween> runningRemovals = [];

    /// <summary>What a question tile shows in place of its face.</summary>
    public TileScriptable QuestionFace =>
        GetScriptableTileFromId(Constants.QUESTION_MARK_SHARED_ID, TileType.Question);

    public abstract void CreateLevel(
        Level level, List<TileScriptable>? selectedTiles, OrderedDictionary<int, int>? predefinedLayout,
        OrderedDictionary<int, TileType>? predefinedSpecialTiles, bool skipDifficulty, bool isRestart);

    /// <summary>One tile id for every unique tile id.</summary>
    public abstract List<int> ListWithIdsToCreate(
        List<TileScriptable> tiles, Level level, int uniqueTilesCount, OrderedDictionary<int, int>? predefinedLayout,
        OrderedDictionary<int, TileType>? predefinedSpecialTiles);

    /// <summary>The layers that still have tiles on the board, the bottom one first.</summary>
    public abstract List<LayerData> GetAvailableLayers();

    public abstract TileData? GetTileDataFromTileView(TileView tileView);

    public abstract TileData? GetTileDataFromTileView(
        TileView tileView, OrderedDictionary<int, LayerData> currentLayerData);

    public abstract IEnumerator<Wait?> AnimateLayersInLevel(bool isShuffle, bool isTutorialAndInFirstLevel);

    public abstract Sequence AnimateOffScreen(bool isShuffle, bool isResettingLevel);

    /// <summary>Flies a tapped tile into its slot and then does everything that its arrival brings.</summary>
    public abstract void MoveTileToBottom(
        TileView tileView, (bool IsMatch, List<TileView> Tiles, int JokerCount) eligibleToRemove,
        TileViewSelector.TileSelectionInfo selectionInfo, (bool HasEnded, Action? Action) gameEndedAndWonAndAction,
        List<TileView> reservedJokerTiles, OrderedDictionary<int, LayerData> currentLayerData);

    public LayerData CreateLayer(
        SceneObject parentGo, Layer layer, int layerId, int uniqueTileId, List<TileScriptable> tilesToUse,
        List<int> listWithTileIds, LevelBoundaries levelBoundaries)
    {
        var layerData = new LayerData(layerId, layer.position.FromVector3());
        var (layerView, layerObject) = CreateLayerViewSceneObject(
            parentGo, layerData, levelBoundaries, fromData: false);
        var width = (int)layer.layerSize.x;
        var cells = width * (int)layer.layerSize.y;
        var tilesInLayer = 0;
        for (var cell = 0; cell < cells; cell++)
        {
            if (layer.layout[cell] == 0)
            {
                continue;
            }
            var uniqueId = uniqueTileId + tilesInLayer;
            var tile = GetScriptableTileFromList(tilesToUse, listWithTileIds[uniqueId]);
            var place = new SerializedVector3(
                cell % width - layer.layerSize.x / 2, cell / width - layer.layerSize.y / 2, 0);
            var tileData = new TileData(
                tile.id, uniqueId, layerId, place, isInBoard: true, isInBottomBar: false, tile.tileType);
            var tileView = CreateTileView(layerObject, tileData, tile, tilesInLayer);
            tileData.startPositionOnBoard = tileView.Object.Position.FromVector3();
            layerData.TilesInLayer.Add(uniqueId, tileData);
            layerView.AddTileViewToLists(tileView);
            tilesInLayer++;
        }
        // A layer that never had a tile must not keep the level from being won.
        layerView.isCleared = tilesInLayer == 0;
        Park(layerView);
        return layerData;
    }

    /// <summary>Takes a layer from the pool and enters it into the level, so that a board that fails half-way can be
    /// cleared.</summary>
    public (LayerView View, SceneObject Object) CreateLayerViewSceneObject(
        SceneObject parentGo, LayerData layerData, LevelBoundaries boundaries, bool fromData)
    {
        var layerView = layerViewPooler.GetPooledSceneObjectClass<LayerView>()!;
        var layerObject = layerView.Object;
        layerObject.Name = $"Layer {layerData.layerId}";
        layerObject.SetParent(parentGo);
        layerView.SetLayerParameters(
            layerData.layerId, layerData.positionInBoard.ToVector3(), gameCamera.ViewSize, boundaries,
            (LayerAnimate)(layerData.layerId % 4), layerCleared: fromData && layerData.TilesInBoardCount == 0);
        layerViewsInLevel.Add(layerData.layerId, layerView);
        return (layerView, layerObject);
    }

    /// <summary>Places a tile by its cell. The layer must stand at the world's origin, as layers from the pool do, so
    /// that the tile's position is its offset within the layer.</summary>
    public TileView CreateTileView(
        SceneObject parent, TileData tileData, TileScriptable tileScriptable, int tileIterator)
    {
        var tileView = tileViewPooler.GetPooledSceneObjectClass<TileView>()!;
        var size = tileView.Object.LocalScale;
        tileView.Object.SetParent(parent);
        var cell = tileData.startPositionOnBoard;
        tileView.Object.Position = new Vector3(
            size.X * 0.5f + size.X * cell.x, -size.Y * cell.y, parent.Position.Z - DepthBetweenTiles * tileIterator);
        tileView.SetStartingProperties(tileScriptable, tileData.uniqueId, tileData.layerId);
        tileView.Object.SetActive(true);
        return tileView;
    }

    public static TileScriptable GetScriptableTileFromList(List<TileScriptable> tiles, int id) =>
        tiles.Find(tile => tile.id == id) ?? throw new InvalidOperationException("This should not happen");

    public TileScriptable GetScriptableTileFromId(int id, TileType tileViewTileType) => tilesDatabase.AllTiles[id];

    public LayerView GetLayerView(int layerId) => layerViewsInLevel[layerId];

    public OrderedDictionary<int, LayerView> GetLayerViews() => layerViewsInLevel;

    public TileView GetTileViewInBoard(TileData tileData)
    {
        try
        {
            return GetLayerView(tileData.layerId).GetTileViewInRemainingTiles(tileData);
        }
        catch (KeyNotFoundException exception)
        {
            throw new InvalidOperationException(
                $"Could not retrieve TileView in board\nShared id:{tileData.sharedId}\n"
                + $"Unique id:{tileData.uniqueId}\nParent layer:{tileData.layerId}", exception);
        }
    }

    public static void SetTileInBottomBar(TileData tileData) => tileData.SetTileInBottomBar();

    public void ClearTileViewFromLayer(TileView tileView) =>
        GetLayerView(tileView.layerParent).TileClearedFromLayer(tileView);

    /// <summary>Lets a matched group shrink and vanish. The bar closes its gaps when the shrinking begins; the action
    /// runs when it is over.</summary>
    public virtual void RemoveTiles(
        List<TileView> tileViewsToRemove, TileViewSelector.TileSelectionInfo selectionInfo, Action? action, bool delay)
    {
        var removal = Game.Tweens.Sequence();
        foreach (var tile in tileViewsToRemove)
        {
            tile.isRemoving = true;
            var shrinking = Game.Tweens.Sequence();
            shrinking.Append(tile.Object.ScaleTo(ShrinkStartScale, _scaleUpAnimationDuration));
            shrinking.Append(tile.Object.ScaleTo(0, ShrinkSeconds));
            shrinking.WhenDone(() => tile.Object.SetActive(false));
            removal.Insert(0, shrinking);
        }
        if (selectionInfo.isRevive)
        {
            removal.Insert(0, () => BaseAudioManager.Get?.PlayerScored(0));
        }
        removal.Insert(_scaleUpAnimationDuration, () =>
        {
            BottomBarManager.Get!.ShiftListLeft(tileViewsToRemove);
            BaseEventsManager.Get?.OnPopFromStack(this);
        });
        removal.After(delay ? _delayBeforeRemovingAfterRevealing : 0).WhenDone(() =>
        {
            runningRemovals.Remove(removal);
            if (selectionInfo is { isHint: true, isRevive: false })
            {
                BaseEventsManager.Get?.OnEnableInput(this);
            }
            action?.Invoke();
        });
        runningRemovals.Add(removal);
    }

    /// <summary>Takes the tiles that complete the best triple as if they had been tapped. Input stays off until the
    /// triple is gone or, if there was none to complete, until the last of them has landed.</summary>
    public void HintPowerUp(BottomBarTileView[] bottomBarTiles)
    {
        BaseEventsManager.Get?.OnDisableInput(this);
        var hinted = SelectHint(bottomBarTiles, isRevive: false);
        if (!hinted.Exists(tile => tile.GetToBeRemoved()))
        {
            StartRoutine(EnableInputAfterLanding(hinted));
        }
    }

    public void SetQuestionMarkTile(int uniqueId, OrderedDictionary<int, LayerData> layerData)
    {
        foreach (var layer in layerData.Values)
        {
            if (layer.TilesInLayer.TryGetValue(uniqueId, out var tileData))
            {
                // Or a saved board would come back with the face shown.
                tileData.tileType = TileType.Question;
                GetTileViewInBoard(tileData).SetAsQuestionMark(QuestionFace);
                return;
            }
        }
    }

    public void ResetLayersAndTiles()
    {
        foreach (var layerView in layerViewsInLevel.Values)
        {
            layerView.ResetTileViews(tileViewPooler);
            layerViewPooler.MoveBackToPool(layerView.Object);
        }
    }

    /// <summary>Ends everything that moves or waits on the board where it is; none of its callbacks runs any
    /// more.</summary>
    public virtual void StopRunningMoves()
    {
        StopRoutines();
        foreach (var removal in runningRemovals)
        {
            removal.Kill();
        }
        runningRemovals.Clear();
        foreach (var tile in layerViewsInLevel.Values.SelectMany(layer => layer.StartingTileViews.Values))
        {
            tile.StopMoving();
        }
    }

    protected override void OnCreated()
    {
        timings = AnimationTimings.Get;
        layerViewsInLevel = [];
    }

    /// <summary>Selects the tiles of a hint in the player's place until they have made a match. A joker in the bar may
    /// complete it early; the others then stay where they are.</summary>
    protected List<TileView> SelectHint(BottomBarTileView[] bottomBarTiles, bool isRevive)
    {
        var hint = PowerUps.HintPowerUpTiles(this, bottomBarTiles, isJoker: false);
        hint.ForEach(tile => tile.SetTileInBoard());
        var selected = new List<TileView>();
        foreach (var tile in hint.TakeWhile(_ => !selected.Exists(taken => taken.GetToBeRemoved())))
        {
            selected.Add(SelectForPlayer(tile, isRevive));
        }
        return selected;
    }

    /// <summary>Parks a finished layer out of sight.</summary>
    protected static void Park(LayerView layerView)
    {
        layerView.TeleportToOffScreenX();
        layerView.Object.SetActive(true);
    }

    private TileView SelectForPlayer(TileData tileData, bool isRevive)
    {
        var tileView = GetTileViewInBoard(tileData);
        SetTileInBottomBar(tileData);
        tileView.SetCanMove(false);
        tileView.UpdateSpriteBasedOnState();
        TileViewSelector.Get?.SelectTile(
            tileView, new TileViewSelector.TileSelectionInfo(isHint: true, isRevive), recordForTest: false);
        tileView.InvokeTutorialCallback();
        return tileView;
    }

    private IEnumerator<Wait?> EnableInputAfterLanding(List<TileView> tiles)
    {
        yield return Wait.Until(() => tiles.TrueForAll(tile => !tile.isAnimating));
        BaseEventsManager.Get?.OnEnableInput(this);
    }
}
