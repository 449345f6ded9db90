using Engine;

namespace Mahjong;

/// <summary>The panels that stop game time and are open or on their way, and the video over them. Time runs again when the
/// last of them has closed: one of them may open another.</summary>
public static class PausingPanels
{
    private static readonly AppValue<HashSet<Component>> Open = new(() => []);

    public static void Add(Component panel)
    {
        Open.Value.Add(panel);
        Game.Current.Time.Scale = 0;
    }

    public static void Remove(Component panel)
    {
        Open.Value.Remove(panel);
        if (Open.Value.Count == 0)
        {
            Game.Current.Time.Scale = 1;
        }
    }
}
