/*
 * Moves one layer of tiles between its place on the board and places outside the screen, and
 * tracks which of its tiles are left. SetLayerParameters has to run before tiles are added or the
 * layer moves, because it empties both tile lists and works out the positions that the flights
 * use. A tile stays in the starting list after it has left the board, while TileClearedFromLayer
 * shrinks the remaining list until the layer counts as cleared. LevelManager starts the flights
 * and decides when the tiles test their state again.
 */
using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The side from which a layer flies in.</summary>
public enum LayerAnimate
{
    Right,
    Top,
    Left,
    Bottom,
}

/// <summary>One layer of the board: its places on and off the screen and the tiles that it holds.</summary>
public sealed class LayerView : Component
{
    public bool isCleared;

    private int _id;
    private Vector3 _startPos;
    private Vector3 _offscreenPosStartShuffle;
    private Vector3 _offscreenPosTop;
    private OrderedDictionary<int, TileView> _startingTileViews = [];
    private OrderedDictionary<int, TileView> _remainingTileViews = [];
    private float _animDuration;

    /// <summary>Every tile that the layer was built with.</summary>
    public IReadOnlyDictionary<int, TileView> StartingTileViews => _startingTileViews;

    /// <summary>The layer's tiles that are still on the board.</summary>
    public IReadOnlyDictionary<int, TileView> RemainingTileViews => _remainingTileViews;

    public void SetLayerParameters(
        int id, Vector3 layerPosition, Vector2 screenSize, LevelBoundaries boundaries, LayerAnimate animateTo,
        bool layerCleared)
    {
        _id = id;
        _startPos = layerPosition;
        _startingTileViews = [];
        _remainingTileViews = [];
        isCleared = layerCleared;
        // Has to follow the assignment of _startPos, since both off-screen places are offsets from
        // it.
        SetOffscreenPos(screenSize, boundaries, animateTo);
    }

    public void AddTileViewToLists(TileView tile)
    {
        AddTileToStartingList(tile);
        AddTileViewToRemainingList(tile);
    }

    /// <summary>
    /// Used alone for a restored tile that lies in the bottom bar: the layer must still find it by
    /// id, but it does not count as left on the board. Adding the same unique id twice throws.
    /// </summary>
    public void AddTileToStartingList(TileView tile) => _startingTileViews.Add(tile.uniqueId, tile);

    public void AddTileViewToRemainingList(TileView tile) => _remainingTileViews.Add(tile.uniqueId, tile);

    public void TeleportToOffScreenX() => Object.Position = _offscreenPosStartShuffle;

    public void MoveToStartPos() => Object.Position = _startPos;

    public Tween AnimateInGameScreen() => Object.MoveTo(_startPos, _animDuration).With(Ease.OutQuad);

    /// <summary>Flies up and out of sight. For a shuffle the layer then waits where it flies in from, with its new
    /// faces.</summary>
    public Tween AnimateOffScreen(BaseLevelManager levelManager, bool isShuffle)
    {
        var flight = Object.MoveYTo(_offscreenPosTop.Y, _animDuration).With(Ease.OutQuad);
        // Jumping to the start of the next flight and changing faces wait for the end of this one,
        // so that neither is seen.
        return !isShuffle ? flight : flight.WhenDone(() =>
        {
            TeleportToOffScreenX();
            SetTileViewsSprites(levelManager);
        });
    }

    public void UpdateStateOfTiles(bool recordForTest)
    {
        foreach (var tile in _startingTileViews.Values)
        {
            tile.ManualCheckState(recordForTest);
        }
    }

    public void UpdateStateOfRemainingTiles()
    {
        foreach (var tile in _remainingTileViews.Values)
        {
            tile.ManualCheckState(recordForTest: false);
        }
    }

    public void TileClearedFromLayer(TileView tile)
    {
        // Remove succeeds once per tile, so a second call for the same tile cannot mark the layer
        // as cleared again.
        if (_remainingTileViews.Remove(tile.uniqueId) && _remainingTileViews.Count == 0)
        {
            Debug.Log($"Layer {_id} cleared");
            isCleared = true;
        }
    }

    public void SetTileViewsSprites(BaseLevelManager levelManager)
    {
        foreach (var tile in _remainingTileViews.Values)
        {
            tile.SetCanMove(true);
            var real = levelManager.GetScriptableTileFromId(tile.sharedId, tile.tileType);
            tile.ChangeTileScriptable(real);
            // The tile keeps its real scriptable, and only the sprites show the question face. The
            // real face is therefore still known when the tile is revealed.
            var shown = tile.tileType == TileType.Question ? levelManager.QuestionFace : real;
            tile.SetSprites(shown.GetSprite(), shown.GetBackground());
        }
    }

    public void ResetTileViews(ObjectPooler tileViewPooler)
    {
        // Goes through the starting list, because tiles that have left the board are missing from
        // the remaining one.
        foreach (var tile in _startingTileViews.Values)
        {
            tileViewPooler.MoveBackToPool(tile.Object);
            tile.ResetTile();
        }
    }

    public TileView GetTileView(int uniqueId) => _startingTileViews[uniqueId];

    public TileView GetTileViewInRemainingTiles(TileData tile) => _remainingTileViews[tile.uniqueId];

    protected override void OnCreated() =>
        _animDuration = AnimationTimings.Get.layerMoveInGameDuration;

    /// <summary>Each side lies far enough away that even the layer's farthest tile is out of sight.</summary>
    private void SetOffscreenPos(Vector2 screenSize, LevelBoundaries boundaries, LayerAnimate animateTo)
    {
        var bottom = MathF.Abs(boundaries.bottomMostTilePos.y);
        // With a start Y of 1, a screen height of 20 and a lowest tile at -6, the layer rises to 1
        // + 10 + 6 = 17.
        _offscreenPosTop = _startPos with { Y = _startPos.Y + screenSize.Y / 2 + bottom };
        // The switch is evaluated before the addition. A layer from the right is shifted by the
        // screen width plus the reach of its leftmost tile: width 10 and leftmost tile at -4 give
        // 14, which puts that tile at 10.
        _offscreenPosStartShuffle = _startPos + animateTo switch
        {
            LayerAnimate.Right => new Vector3(screenSize.X + MathF.Abs(boundaries.leftMostTilePos.x), 0, 0),
            LayerAnimate.Top => new Vector3(0, screenSize.Y + bottom, 0),
            LayerAnimate.Left => new Vector3(-screenSize.X - MathF.Abs(boundaries.rightMostTilePos.x), 0, 0),
            _ => new Vector3(0, -screenSize.Y - MathF.Abs(boundaries.topMostTilePos.y), 0),
        };
    }
}
