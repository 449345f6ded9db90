using Engine;

namespace Mahjong;

/// <summary>How long the movements of board and screens last, in seconds.</summary>
[AssetPath("settings/animation-timings.json")]
public sealed class AnimationTimings : SingletonDataAsset<AnimationTimings>, IAssetLoaded
{
    /// <summary>The longest flight of a tile into the bar; shorter ones end sooner.</summary>
    public required float moveTileDuration;

    /// <summary>The punch of a tapped tile.</summary>
    public required float tileScaleUpDownDuration;

    public required float fadeInPopupDuration;
    public required float moveUiElementDuration;

    /// <summary>How long the points of a match can be read.</summary>
    public required float timeToStayOn;
    public required float layerMoveInGameDuration;

    /// <summary>How long each layer waits after the one below before it flies in.</summary>
    public float TimeBetweenLayers => layerMoveInGameDuration * 0.25f;

    /// <summary>A movement that never ends would keep the level from ending.</summary>
    void IAssetLoaded.OnLoaded()
    {
        ArgumentOutOfRangeException.ThrowIfNegative(moveTileDuration);
        ArgumentOutOfRangeException.ThrowIfNegative(tileScaleUpDownDuration);
        ArgumentOutOfRangeException.ThrowIfNegative(fadeInPopupDuration);
        ArgumentOutOfRangeException.ThrowIfNegative(moveUiElementDuration);
        ArgumentOutOfRangeException.ThrowIfNegative(timeToStayOn);
        ArgumentOutOfRangeException.ThrowIfNegative(layerMoveInGameDuration);
    }
}
