using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>
/// The bar under the board: finds the slot of a tapped tile next to its kind, makes room, finds the triples that a new
/// tile completes and closes the gaps. The bar is always filled from slot 0 without gaps.
/// </summary>
public sealed class BottomBarManager : Component
{
    /// <summary>Size of the view, in world units, for which the bar was drawn.</summary>
    private const float YWorldSizeReference = 12.2f;
    private const float XWorldSizeReference = 6.87324f;

    /// <summary>From this aspect on the bar keeps its share of the view's height, below it that of the width.</summary>
    private const float WideAspect = 0.6f;

    private const int LastSlot = 6;

    private static readonly AppValue<BottomBarManager?> Registered = new();
    private static readonly Vector3 _tabletScale = new(0.82f);
    private static readonly Vector3 _phoneScale = Vector3.One;

    public SceneObject bottomBar = null!;
    public BottomBarTileView[] bottomBarTiles = [];
    public Camera sceneCamera = null!;
    public SpriteDrawer cutoutRenderer = null!;
    public SpriteDrawer fullRenderer = null!;
    public SceneObject cutoutMask = null!;
    public SceneObject fullMask = null!;

    private float _bottomBarHeight;
    private float _smallOffsetForBottomBar = 0.05f;
    private bool _isExtraSlotUnlocked;
    private UiRect? _bottomHudRect;
    private Vector3 _bottomBarDefaultScale = Vector3.One;

    public static BottomBarManager? Get => Registered.Value;

    public int NoOfBottomBarTiles => bottomBarTiles.Length;

    /// <summary>The last playable slot; those after it only hold tiles while a removal is pending.</summary>
    public int LastSlotIndex => _isExtraSlotUnlocked ? LastSlot + 1 : LastSlot;

    public BottomBarTileData[] BottomTilesData => DataManager.Get!.CurrentOpenedLevel.bottomTilesData;

    /// <summary>
    /// The slot where the tile lands, and that slot's index when what it holds must move right first, else -1.
    /// </summary>
    /// <param name="mostTileInBottomBar">For a tapped joker: the bar's most frequent face and how many of it are
    /// missing to three; otherwise zeros.</param>
    public (BottomBarTileView Slot, int ShiftFrom) GetBottomTilePosition(
        TileView tile, (int Id, int Missing) mostTileInBottomBar)
    {
        var kind = tile.sharedId;
        var (pairId, missing) = mostTileInBottomBar;
        if (missing == 1 && tile.tileType == TileType.Joker && GetJokerTiles().Count == 0)
        {
            // A lone joker joins the pair that it completes.
            kind = pairId;
        }
        var lastOfKind = -1;
        var isKindLeaving = false;
        var firstEmpty = bottomBarTiles.Length;
        for (var i = 0; i < bottomBarTiles.Length; i++)
        {
            var held = bottomBarTiles[i].tileViewHolding;
            if (!held.IsAlive())
            {
                firstEmpty = i;
                break;
            }
            if (held.sharedId == kind)
            {
                lastOfKind = i;
                isKindLeaving |= held.GetToBeRemoved();
            }
        }
        var target = lastOfKind >= 0 && !isKindLeaving ? lastOfKind + 1 : firstEmpty % bottomBarTiles.Length;
        var slot = bottomBarTiles[target];
        return (slot, slot.tileViewHolding.IsAlive() ? target : -1);
    }

    /// <summary>Moves the tiles from this slot on one place right. The slot itself keeps showing its old tile until the
    /// new one is stored. A hint may push two slots further than a tap.</summary>
    public void ShiftListRightAtIndex(int index, bool isHint, BottomBarTileData[] bottomTilesData)
    {
        var last = bottomBarTiles.Length - (isHint ? 1 : 3);
        for (var i = last; i > index; i--)
        {
            var slot = bottomBarTiles[i];
            SetBottomsTile_TileView(slot, bottomBarTiles[i - 1].tileViewHolding, bottomTilesData);
            if (slot.tileViewHolding.IsAlive())
            {
                slot.tileViewHolding.SetTarget(slot.Object.Position, slot);
                slot.tileViewHolding.AnimateTile(null);
            }
        }
    }

    /// <summary>
    /// The tiles that a new tile completes, itself last, and the jokers among them. Exactly three mean a match; they
    /// need not stand side by side. Must run before the new tile is stored in its slot.
    /// </summary>
    public (List<TileView> Tiles, int JokerCount) CheckBottomBarUponInsertion(TileView tile, BottomBarTileView slot)
    {
        var index = Array.IndexOf(bottomBarTiles, slot);
        if (index <= 0)
        {
            return ([], 0);
        }
        return tile.tileType == TileType.Joker ? CheckJoker(tile, index) : CheckTile(tile, index);
    }

    public void SetBottomsTile_TileView(BottomBarTileView slot, TileView? tile, BottomBarTileData[] bottomTilesData)
    {
        slot.SetTile(tile);
        bottomTilesData[slot.pos].SetId(tile.IsAlive() ? tile.uniqueId : BottomBarTileData.Nothing);
    }

    public void ClearBottomTile(int index, BottomBarTileData[] bottomTilesData)
    {
        bottomBarTiles[index].ClearTile();
        bottomTilesData[index].Clear();
    }

    public void ClearAllBottomTiles()
    {
        foreach (var slot in bottomBarTiles)
        {
            slot.ClearTile();
        }
    }

    /// <summary>Closes the gaps that removed tiles leave; the order of the others stays.</summary>
    public void ShiftListLeft(List<TileView> tilesToRemove)
    {
        var gaps = tilesToRemove.Select(tile => tile.GetLastTarget()).ToHashSet();
        Fill(0, bottomBarTiles.Where(slot => !gaps.Contains(slot)), leaveMovingTiles: true);
    }

    /// <summary>Closes the gap of an undone tile.</summary>
    public void ShiftListLeftWhenUndo(BottomBarTileView slot)
    {
        var index = Array.IndexOf(bottomBarTiles, slot);
        Fill(index, bottomBarTiles.Skip(index + 1), leaveMovingTiles: false);
    }

    public BottomBarTileView[] GetBottomBarTiles() => bottomBarTiles;

    public TileView[] GetBottomBarTilesViews() =>
        bottomBarTiles.Select(slot => slot.tileViewHolding).Where(tile => tile.IsAlive()).ToArray()!;

    /// <summary>The jokers in the bar that no pending match uses, from left to right.</summary>
    public List<TileView> GetJokerTiles() => GetJokerWithPosition().Values.ToList();

    public OrderedDictionary<int, TileView> GetJokerWithPosition()
    {
        var jokers = new OrderedDictionary<int, TileView>();
        for (var i = 0; i < bottomBarTiles.Length; i++)
        {
            if (bottomBarTiles[i].tileViewHolding is { tileType: TileType.Joker } held && held.IsAlive()
                && !held.GetToBeRemoved())
            {
                jokers.Add(i, held);
            }
        }
        return jokers;
    }

    public void OnExtraSlotStateChanged(bool unlocked)
    {
        _isExtraSlotUnlocked = unlocked;
        fullRenderer.Object.SetActive(unlocked);
        fullMask.SetActive(unlocked);
        cutoutRenderer.Object.SetActive(!unlocked);
        cutoutMask.SetActive(!unlocked);
    }

    public void SetBottomBarPosOnStart(SceneObject bottomHudTransform)
    {
        _bottomHudRect = bottomHudTransform.Rect;
        SetBottomBarPosition(1);
    }

    public void SetBottomBarPosAndScale(Vector2 worldSize, float cameraAspect)
    {
        var factor = cameraAspect >= WideAspect
            ? worldSize.Y / YWorldSizeReference
            : worldSize.X / XWorldSizeReference;
        bottomBar.LocalScale = _bottomBarDefaultScale * factor;
        SetBottomBarPosition(factor);
    }

    public void SetBottomBarPosition(float ratio)
    {
        if (_bottomHudRect is null)
        {
            return;
        }
        var top = _bottomHudRect.GetWorldPosition(RectTransformWorldPos.Top, sceneCamera);
        bottomBar.Position = new Vector3(
            top.X, top.Y + (_bottomBarHeight * 0.5f + _smallOffsetForBottomBar) * ratio, bottomBar.Position.Z);
    }

    public float GetBottomBarDefaultScale() => _bottomBarDefaultScale.X;

    protected override void OnCreated()
    {
        if (Registered.Value.IsAlive())
        {
            Object.Destroy();
            return;
        }
        Registered.Value = this;
        _bottomBarHeight = fullRenderer.Size.Y;
        _bottomBarDefaultScale = Native.IsTablet ? _tabletScale : _phoneScale;
        bottomBar.LocalScale = _bottomBarDefaultScale;
        _smallOffsetForBottomBar *= _bottomBarDefaultScale.X;
    }

    /// <summary>Takes equal faces and jokers to the left, the nearest first, and then jokers to the right.</summary>
    private (List<TileView> Tiles, int JokerCount) CheckTile(TileView tile, int index)
    {
        var found = StayingTiles(index - 1, -1)
            .Where(held => held.tileType == TileType.Joker || held.sharedId == tile.sharedId)
            .Concat(StayingTiles(index + 1, 1).Where(held => held.tileType == TileType.Joker))
            .Take(2)
            .ToList();
        return found.Count < 2 ? ([], 0) : ([.. found, tile], found.Count(held => held.tileType == TileType.Joker));
    }

    /// <summary>A joker completes a pair, with a second one any tile, and with two others a triple of jokers.</summary>
    private (List<TileView> Tiles, int JokerCount) CheckJoker(TileView joker, int index)
    {
        var others = GetJokerWithPosition();
        others.Remove(index);
        switch (others.Count)
        {
            case 0:
                var pair = StayingTiles(index - 1, -1)
                    .GroupBy(held => held.sharedId)
                    .FirstOrDefault(face => face.Count() > 1);
                return pair is null ? ([], 0) : ([.. pair.Take(2), joker], 1);
            case 1:
                // To the right the joker's own slot still shows the tile that has moved on to make room.
                var (at, other) = others.GetAt(0);
                var nearest = StayingTiles(at - 1, -1).Concat(StayingTiles(at + 1, 1)).FirstOrDefault();
                return nearest is null ? ([], 0) : ([nearest, other, joker], 2);
            default:
                return ([others.GetAt(0).Value, others.GetAt(1).Value, joker], 0);
        }
    }

    /// <summary>The tiles from a slot on, in one direction, without those of matches that are on their way
    /// out.</summary>
    private IEnumerable<TileView> StayingTiles(int from, int step)
    {
        for (var i = from; i >= 0 && i < bottomBarTiles.Length; i += step)
        {
            if (bottomBarTiles[i].tileViewHolding is { } held && held.IsAlive() && !held.GetToBeRemoved())
            {
                yield return held;
            }
        }
    }

    /// <summary>Fills the bar from a slot on with the tiles of these slots and clears the rest.</summary>
    private void Fill(int from, IEnumerable<BottomBarTileView> sources, bool leaveMovingTiles)
    {
        var tiles = sources.Select(slot => slot.tileViewHolding).ToArray();
        var saved = BottomTilesData;
        for (var i = from; i < bottomBarTiles.Length; i++)
        {
            var tile = i - from < tiles.Length ? tiles[i - from] : null;
            if (!tile.IsAlive())
            {
                ClearBottomTile(i, saved);
                continue;
            }
            var slot = bottomBarTiles[i];
            SetBottomsTile_TileView(slot, tile, saved);
            tile.SetTarget(slot.Object.Position, slot);
            if (!leaveMovingTiles || !tile.isAnimating)
            {
                tile.AnimateTile(null);
            }
        }
    }
}
