/*
 * Turns the even progress of a tween into eased progress. Only the ease-in curve of each family
 * has a formula; the out and in-out curves are mirrored from it. Family and shape are worked out
 * from the enum's numeric values, so the order of its members must hold.
 */
namespace Engine;

public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
}

internal static class EaseCurves
{
    private const float Overshoot = 1.70158f;

    /// <summary>Maps a moment from 0 to 1 to how far the value has come.</summary>
    public static float At(this Ease ease, float t)
    {
        // The ends are returned exactly, because a formula can miss them: InExpo would give 2^-10
        // at 0.
        if (ease == Ease.Linear || t is <= 0 or >= 1)
        {
            return Math.Clamp(t, 0, 1);
        }
        // After Linear come the families, each as in, out, in-out.
        var family = (int)(ease - 1) / 3;
        // OutCubic is 8, so family 2 and shape 1: at 0.5 it gives 1 - 0.125 = 0.875.
        return ((int)(ease - 1) % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    private static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        _ => t * t * ((Overshoot + 1) * t - Overshoot),
    };
}
