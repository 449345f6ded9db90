namespace Engine;

/// <summary>Changes everything from its object downwards in three ways that do not depend on one another.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>Opacity; the groups above multiply it. What is invisible can still be hit.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Whether the controls answer. They look the same either way, and still keep pointers from what is
    /// behind them.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether pointers hit anything here, or go through to what is behind.</summary>
    public bool BlocksHits { get; set; } = true;

    /// <summary>Whether all groups from this object upwards let controls answer.</summary>
    internal static bool AllowInteraction(SceneObject from)
    {
        for (var at = from; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { Enabled: true, Interactable: false })
            {
                return false;
            }
        }
        return true;
    }
}
