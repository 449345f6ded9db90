/*
 * Runs one tile from its setup on the board to its return to the pool. SetStartingProperties gives
 * it ids and a face; from then on each selection heard through TileViewSelector makes it cast rays
 * again and repaint itself as free or blocked. A tap on a free tile goes to the selector, and
 * SetCanMove(false) marks the tile as held by the bar, which ends the blocking tests. Flights need
 * SetTarget before AnimateTile, and share one target, one callback and the isAnimating flag.
 * Deactivating the object kills its tweens, resets the state and ends the subscription.
 */
using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>One tile: its face, the test whether it is free, the tap and the flight to a target.</summary>
public sealed class TileView : Component, IPointerPress
{
    /// <summary>How far a blocking ray reaches.</summary>
    private const float RayLength = 20;

    /// <summary>A tile this close to its target has arrived.</summary>
    private const float ArrivalDistance = 0.01f;

    private static readonly Vector3 _normalRotation = Vector3.Zero;
    private static readonly Vector3 _halfWayRotation = new(0, 90, 0);
    private static readonly Vector3 _halfWayBackRotation = new(0, -90, 0);

    public int uniqueId;

    /// <summary>Id of the face; tiles with equal ids match.</summary>
    public int sharedId;

    /// <summary>Id of the tile's layer.</summary>
    public int layerParent;

    public bool isAnimating;
    public bool isRemoving;
    public TileType tileType;

    public SpriteDrawer backgroundRenderer = null!;

    /// <summary>The tile's thickness, under the back plate.</summary>
    public SpriteDrawer edgeRenderer = null!;

    public SpriteDrawer tileRenderer = null!;
    public SpriteDrawer shadowRenderer = null!;

    /// <summary>What taps and rays hit. A tile on its way to the bar must not catch taps on those below it.</summary>
    public BoxCollider box = null!;

    /// <summary>Where the rays start that look for tiles above this one.</summary>
    public IReadOnlyList<SceneObject> raycastPoints = [];

    public LayerMask layerMask;

    /// <summary>The back plate of a face that brings none.</summary>
    public Sprite normalBackground = null!;

    /// <summary>
    /// Angles, not a direction vector: IsBlocked makes a rotation of them and tilts each ray by it.
    /// </summary>
    public Vector3 rayDirection = new(4.3f, 2.4f, 0);
    public Color _activeColor = Color.White;
    public Color _inactiveColor = new(0.5f, 0.5f, 0.5f);

    private TileScriptable? _tileScriptable;
    /// <summary>
    /// False for a blocked tile and also for one in the bar; only _isInBottomBar tells the two
    /// apart.
    /// </summary>
    private bool _canMove = true;
    private bool _isInBottomBar;
    private bool _isHighlighted;
    private bool _isInTutorial;
    private Vector3 _defaultScale = Vector3.One;
    private Vector3 _destinationTarget;
    private BottomBarTileView? _lastBottomBarTileViewTarget;
    private bool _eligibleToRemove;
    private bool _clickable = true;
    private Action? _onCompleteAnimationCallback;
    private Action? _tutorialCallback;
    private bool _isSubscribed;

    public bool Clickable => _clickable;

    /// <summary>Whether it was the latest selection that freed this tile.</summary>
    public bool IsJustLaidFree { get; private set; }

    public string TileName => tileRenderer.Sprite?.Name ?? "";
    public TileScriptable? Scriptable => _tileScriptable;

    public void SetStartingProperties(TileScriptable tileScriptable, int uniqueTileId, int layerId)
    {
        uniqueId = uniqueTileId;
        sharedId = tileScriptable.id;
        layerParent = layerId;
        isAnimating = false;
        isRemoving = false;
        // With the target at its own position, a flight started before SetTarget ends at once
        // instead of heading for an old target.
        _destinationTarget = Object.Position;
        _tileScriptable = tileScriptable;
        tileType = tileScriptable.tileType;
        if (DataManager.Get?.CurrentJourneyTheme is { } theme)
        {
            edgeRenderer.Sprite = theme.GetThemeAssets().tileEdge;
        }
        SetSprites(tileScriptable.GetSprite(), tileScriptable.GetBackground());
        ChangeLayer(SceneObjectLayer.InGameTile);
    }

    public void SetSprites(Sprite? active, Sprite? background)
    {
        tileRenderer.Sprite = active;
        backgroundRenderer.Sprite = background ?? normalBackground;
        Paint(_canMove);
    }

    /// <summary>Darkens the tile exactly while another one blocks it.</summary>
    public void UpdateSpriteBasedOnState() => Paint(_canMove || _isInBottomBar || _isHighlighted);

    public void CheckState(TileView tile, TileViewSelector.TileSelectionInfo selectionInfo, bool recordForTest)
    {
        // Must be read before the new test overwrites it. Blocked before and free now gives true;
        // a tile that was free already, or lies in the bar, gives false.
        var wasFree = _canMove;
        ManualCheckState(recordForTest);
        IsJustLaidFree = _canMove && !wasFree;
    }

    /// <summary>Tests with short rays whether a tile of an upper layer covers this one.</summary>
    public void ManualCheckState(bool recordForTest)
    {
        // In the bar _canMove has to stay false, whatever the rays would find there.
        if (_isInBottomBar)
        {
            return;
        }
        _canMove = !IsBlocked(recordForTest);
        UpdateSpriteBasedOnState();
    }

    /// <summary>
    /// Moves a tile into the bar (false) or out of it (true), so it is not the way to mark a board
    /// tile as blocked. With the box off, the tile neither takes taps nor stops the rays of tiles
    /// below it. Colours stay as they are until the next repaint.
    /// </summary>
    public void SetCanMove(bool value)
    {
        _canMove = value;
        _isInBottomBar = !value;
        box.Enabled = value;
    }

    public void SetHighlighted(bool highlight)
    {
        _isHighlighted = highlight;
        UpdateSpriteBasedOnState();
        // Highlight goes before bar, and bar before default, so a bar tile that loses its
        // highlight returns to the bar's sorting layer and not to the board's.
        SetSortingLayer(highlight ? Constants.SORTING_HIGHLIGHT
            : _isInBottomBar ? Constants.SORTING_BOTTOM_BAR
            : Constants.SORTING_DEFAULT);
    }

    public void SetSortingLayer(string name)
    {
        var layer = SortingLayer.Named(name);
        foreach (var part in Parts)
        {
            part.SortingLayer = layer;
        }
    }

    public void UpdateSpriteOrder()
    {
        // Draw order follows the parent's depth: at Z -0.5 the plates get 5 and the face 6, one
        // higher so that it is drawn over its own plate. Without a parent they get 0 and 1.
        var order = (int)MathF.Abs((Object.Parent?.Position.Z ?? 0) * 10);
        shadowRenderer.Order = edgeRenderer.Order = backgroundRenderer.Order = order;
        tileRenderer.Order = order + 1;
    }

    public void ResetSpriteOrder()
    {
        foreach (var part in Parts)
        {
            part.Order = 0;
        }
    }

    /// <summary>
    /// Tiles block others only while they are on a layer that layerMask contains, so this also
    /// decides whether rays find them. Reaches direct children, not deeper ones.
    /// </summary>
    public void ChangeLayer(SceneObjectLayer layer)
    {
        var engineLayer = Engine.Layer.Named(layer.ToString());
        Object.Layer = engineLayer;
        foreach (var child in Object.Children)
        {
            child.Layer = engineLayer;
        }
    }

    public void SetMaskInteraction(MaskInteraction interaction)
    {
        foreach (var part in Parts)
        {
            part.MaskInteraction = interaction;
        }
    }

    /// <summary>Where the tile flies to next; a bar slot also becomes its parent.</summary>
    public void SetTarget(Vector3 destination, BottomBarTileView? slot)
    {
        _destinationTarget = destination;
        // Without a slot, parent and last slot stay as they were; GetLastTarget then still returns
        // the earlier slot.
        if (slot is not null)
        {
            _lastBottomBarTileViewTarget = slot;
            Object.SetParent(slot.Object);
        }
    }

    /// <summary>Flies to the target. A tile that is already flying keeps flying, towards the newest target, and runs
    /// the newest callback on arrival.</summary>
    public void AnimateTile(Action? onComplete)
    {
        if (Object.IsActive)
        {
            // An inactive tile starts no flight, and its callback is dropped, not kept for later.
            StartRoutine(Move(onComplete));
        }
    }

    /// <summary>Stays where it is; nothing runs on arrival any more.</summary>
    public void StopMoving()
    {
        StopRoutines();
        // A stopped routine never reaches the line that clears this flag. Left true, it would make
        // each later Move hand over its callback and quit, and the tile would no longer fly.
        isAnimating = false;
        _onCompleteAnimationCallback = null;
    }

    /// <summary>Turns a question tile over to its real face.</summary>
    public void Reveal(bool instant)
    {
        // Held in a local because ResetTile clears the field, while the turn needs the face 0.1
        // seconds later. The tile must have been given a face before; tileType is left to the
        // caller.
        var face = _tileScriptable!;
        if (instant)
        {
            ShowFace();
            return;
        }
        var turn = Game.Tweens.Sequence();
        turn.Append(Object.TurnTo(_halfWayRotation, 0.1f));
        turn.Append(() =>
        {
            ShowFace();
            // At 90 degrees the tile is seen edge-on, which hides the swap. Jumping to -90 and
            // turning on to 0 shows the new face the right way round; going on from 90 to 180
            // would show it mirrored.
            Object.LocalAngles = _halfWayBackRotation;
        });
        turn.Append(Object.TurnTo(_normalRotation, 0.1f));
        turn.WhenStarted(() => BaseAudioManager.Get?.TileReveal());
        turn.WhenDone(() => Object.LocalAngles = _normalRotation);
        turn.For(this);

        void ShowFace()
        {
            tileRenderer.Sprite = face.GetSprite();
            backgroundRenderer.Sprite = face.GetBackground() ?? normalBackground;
        }
    }

    /// <summary>Hides the face behind the question face; the real one is kept for the reveal.</summary>
    public void SetAsQuestionMark(TileScriptable questionFace)
    {
        // Has to come after SetStartingProperties, which would overwrite this kind.
        // _tileScriptable is left alone, as Reveal takes the real face from it.
        tileType = TileType.Question;
        SetSprites(questionFace.GetSprite(), questionFace.GetBackground());
    }

    /// <summary>Back to the state of a tile that waits in its pool. Whatever was to happen on arrival is
    /// dropped.</summary>
    public void ResetTile()
    {
        ResetSpriteOrder();
        _isInTutorial = false;
        Object.LocalScale = _defaultScale;
        Object.LocalAngles = _normalRotation;
        ChangeLayer(SceneObjectLayer.Default);
        SetMaskInteraction(MaskInteraction.None);
        SetSortingLayer(Constants.SORTING_DEFAULT);
        // Also clears the bar flag and turns the box on again, so the next use starts as a free
        // tile that can be tapped.
        SetCanMove(true);
        _tileScriptable = null;
        isAnimating = false;
        isRemoving = false;
        _destinationTarget = Vector3.Zero;
        tileType = TileType.Normal;
        _eligibleToRemove = false;
        _clickable = true;
        _isHighlighted = false;
        _onCompleteAnimationCallback = null;
        _tutorialCallback = null;
    }

    /// <summary>Hears selections from now on; a tile listens at most once.</summary>
    public void Subscribe()
    {
        // Without a selector the flag stays false, so a later call can still subscribe.
        if (!_isSubscribed && TileViewSelector.Get is { } selector)
        {
            selector.OnTileSelected += CheckState;
            _isSubscribed = true;
        }
    }

    public void Unsubscribe()
    {
        if (_isSubscribed && TileViewSelector.Get is { } selector)
        {
            selector.OnTileSelected -= CheckState;
        }
        _isSubscribed = false;
    }

    public void SetClickable(bool value) => _clickable = value;

    public void SetInTutorial(bool value) => _isInTutorial = value;

    public void SetTutorialCallback(Action? value) => _tutorialCallback = value;

    public void SetEligibleToRemove(bool value) => _eligibleToRemove = value;

    public void ChangeTileScriptable(TileScriptable value) => _tileScriptable = value;

    public bool GetCanMove() => _canMove;

    public bool GetToBeRemoved() => _eligibleToRemove;

    public BottomBarTileView? GetLastTarget() => _lastBottomBarTileViewTarget;

    public void InvokeTutorialCallback()
    {
        var callback = _tutorialCallback;
        // Cleared before the call, so it runs once and may itself set the callback for the next
        // step.
        _tutorialCallback = null;
        callback?.Invoke();
    }

    public void OnPointerDown(PointerEvent? e)
    {
        if (_isInBottomBar || !_canMove || !_clickable || Game.Input.Touches.Count > 1)
        {
            return;
        }
        TileViewSelector.Get?.SelectTile(
            this, new TileViewSelector.TileSelectionInfo(isDoubleClick: e?.IsDoubleClick == true),
            recordForTest: false);
        // The tap was refused above if the tile was in the bar, so the flag can only be true here
        // if the selection has just put it there. A selection that leaves the tile on the board
        // keeps the tutorial waiting.
        if (_isInBottomBar)
        {
            InvokeTutorialCallback();
        }
    }

    protected override void OnCreated() => _defaultScale = Object.LocalScale;

    protected override void OnEnabled() => Subscribe();

    protected override void OnDisabled()
    {
        // Switching off the component alone, with the object still active, keeps the state and the
        // subscription.
        if (!Object.IsActive)
        {
            Game.Tweens.Kill(Object);
            Game.Tweens.Kill(this);
            ResetTile();
            Unsubscribe();
        }
    }

    protected override void OnDestroyed() => Unsubscribe();

    private IEnumerable<SpriteDrawer> Parts => [shadowRenderer, edgeRenderer, backgroundRenderer, tileRenderer];

    private void Paint(bool isLit) =>
        edgeRenderer.Color = backgroundRenderer.Color = tileRenderer.Color = isLit ? _activeColor : _inactiveColor;

    private bool IsBlocked(bool recordForTest)
    {
        var isBlocked = false;
        var tilt = Angles.ToRotation(rayDirection);
        foreach (var point in raycastPoints)
        {
            var direction = Vector3.Transform(-point.Forward, tilt);
            var hit = Game.Rays.Cast(point.Position, direction, RayLength, layerMask);
            if (hit is null)
            {
                continue;
            }
            isBlocked = true;
            if (!recordForTest)
            {
                // One hit settles the answer. When recording, the remaining rays are cast too, so
                // that several blockers are reported; one that is hit by two rays is reported
                // twice.
                break;
            }
            if (hit.Object.Get<TileView>() is { } blocker)
            {
                BoardRecorder.Current?.TryToAddBlockerToLevelBlueprint(this, blocker);
            }
        }
        return isBlocked;
    }

    private IEnumerator<Wait?> Move(Action? onComplete)
    {
        if (_isInTutorial)
        {
            UpdateSpriteOrder();
        }
        // A null callback keeps the one already waiting. This comes before the isAnimating test,
        // so that a second call can pass its callback to the running flight and then quit.
        _onCompleteAnimationCallback = onComplete ?? _onCompleteAnimationCallback;
        if (isAnimating)
        {
            yield break;
        }
        isAnimating = true;
        var seconds = AnimationTimings.Get.moveTileDuration;
        var elapsed = 0f;
        while (Vector3.Distance(Object.Position, _destinationTarget) > ArrivalDistance)
        {
            elapsed += Game.Time.Delta;
            var t = Math.Clamp(elapsed / seconds, 0, 1);
            // Starts from the current position each frame, so the tile covers most of the way
            // early. With a duration of 0.2 and frames of 0.05, t is 0.25, 0.5, 0.75 and 1, and
            // 75, 37.5, about 9 and 0 percent of the way remain. A target changed in flight does
            // not restart the clock.
            Object.Position = Vector3.Lerp(Object.Position, _destinationTarget, t);
            Object.LocalScale = Vector3.Lerp(Object.LocalScale, _defaultScale, t);
            yield return null;
        }
        Object.Position = _destinationTarget;
        isAnimating = false;
        var arrived = _onCompleteAnimationCallback;
        // Flag and callback are cleared before the call, so that the callback can start the next
        // flight without being taken for part of this one.
        _onCompleteAnimationCallback = null;
        arrived?.Invoke();
    }
}
