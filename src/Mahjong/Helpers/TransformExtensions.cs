using Engine;

namespace Mahjong;

public static class TransformExtensions
{
    /// <summary>Puts the object and everything below it on an engine layer.</summary>
    public static void SetLayerRecursively(this SceneObject parent, Engine.Layer layer)
    {
        parent.Layer = layer;
        foreach (var child in parent.Children)
        {
            child.SetLayerRecursively(layer);
        }
    }

    public static void DestroyChildren(this SceneObject parent)
    {
        foreach (var child in parent.Children.Reverse().ToArray())
        {
            child.Destroy();
        }
    }
}
