using Engine;

namespace Mahjong;

/// <summary>How long the board's movements last, in seconds.</summary>
[AssetPath("settings/animation-timings.json")]
public sealed class AnimationTimings : SingletonDataAsset<AnimationTimings>
{
    public float moveTileDuration = 0.4f;

    /// <summary>The punch of a tapped tile.</summary>
    public float tileScaleUpDownDuration = 0.05f;

    public float fadeInPopupDuration = 0.2f;
    public float moveUiElementDuration = 0.2f;
    public float timeToStayOn = 0.3f;
    public float timeBetweenCombos = 3;
    public float layerMoveInGameDuration = 0.4f;

    /// <summary>How long each layer waits after the one below before it flies in.</summary>
    public float TimeBetweenLayers => layerMoveInGameDuration * 0.25f;
}
