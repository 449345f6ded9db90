using System.Numerics;
using Engine;

namespace Kit;

/// <summary>A small pile of tiles. A ray from each tile towards the viewer tells whether another one covers it; a tap takes
/// a free tile away.</summary>
internal sealed class TilePile : Component, IPointerPress
{
    private const float Size = 1.1f;
    private const float VanishSeconds = 0.25f;

    private readonly List<SpriteDrawer> plates = [];

    public static void Build(UiRect page)
    {
        // The page lies on the display, the tiles in the world.
        var pile = new SceneObject("Pile");
        page.Object.Add<Companion>(companion => companion.Other = pile);
        (int Layer, int Side)[] layers = [(0, 4), (1, 3), (2, 2)];
        foreach (var (layer, side) in layers)
        {
            for (var i = 0; i < side * side; i++)
            {
                var corner = -(side - 1) / 2f;
                AddTile(pile, new Vector3((corner + i % side) * Size, (-corner - i / side) * Size, -layer - 0.01f * i));
            }
        }
        page.Object.Add<AudioSource>(source => source.Clip = new AudioClip("sounds/tap.wav"));
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (IsCovered)
        {
            return;
        }
        Game.Scenes.Find<AudioSource>()?.Play();
        Object.Get<BoxCollider>()!.Enabled = false;
        Object.ScaleTo(0, VanishSeconds).With(Ease.InBack).WhenDone(Object.Destroy);
    }

    protected override void OnCreated()
    {
        foreach (var part in new[] { "tile-shadow", "tile-edge", "tile-body" })
        {
            plates.Add(new SceneObject(part, Object).Add<SpriteDrawer>(drawer => drawer.Sprite = Look.Sprite(part)));
        }
    }

    protected override void OnFrame()
    {
        var tint = IsCovered ? Look.Tile.blockedTint : Color.White;
        plates[1].Color = plates[2].Color = tint;
    }

    /// <summary>Looks along a ray that starts a little in front of the tile.</summary>
    private bool IsCovered
    {
        get
        {
            foreach (var x in (ReadOnlySpan<float>)[-0.25f, 0.25f])
            {
                foreach (var y in (ReadOnlySpan<float>)[-0.25f, 0.25f])
                {
                    var origin = Object.Position + new Vector3(x * Size, y * Size, -0.1f);
                    if (Game.Rays.Cast(origin, -Vector3.UnitZ, 20, LayerMask.All) is not null)
                    {
                        return true;
                    }
                }
            }
            return false;
        }
    }

    private static void AddTile(SceneObject pile, Vector3 place)
    {
        var tile = new SceneObject("Tile", pile) { LocalPosition = place, LocalScale = new Vector3(Size) };
        tile.Add<BoxCollider>();
        tile.Add<TilePile>();
    }

    /// <summary>Ends another object together with its own.</summary>
    private sealed class Companion : Component
    {
        public SceneObject? Other { get; set; }

        protected override void OnDestroyed() => Other?.Destroy();
    }
}
