using Engine;

namespace Mahjong;

/// <summary>The lookup behind the static <c>Get</c> of components that a scene holds once: found on first use, kept
/// while it lives, never created.</summary>
public static class SceneSingleton
{
    public static T? Find<T>(AppValue<T?> cached) where T : Component
    {
        if (!cached.Value.IsAlive())
        {
            cached.Value = Game.Current.Scenes.Find<T>();
        }
        return cached.Value;
    }
}
