namespace Kit;

/// <summary>How long movements take that the game does not fix elsewhere, in seconds.</summary>
public static class Motion
{
    public const float Press = 0.1f;
    public const float Fade = 0.2f;
    public const float Slide = 0.3f;
    public const float Star = 0.3f;

    /// <summary>Up to 110 %, and as long back.</summary>
    public const float CountRise = 0.1f;
    public const float CountRiseScale = 1.1f;
}
