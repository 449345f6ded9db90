/*
 * Checks the turning of angles into rotations and back, and the casting of rays at two boxes that
 * lie one behind the other. The ray test moves, scales, turns, hides and destroys the boxes step
 * by step and casts without a frame in between, so each answer must follow the objects as they are
 * at that moment.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class RaysTests
{
    [Fact]
    public void Angles_turn_about_x_then_y_and_come_back()
    {
        // Angles are in degrees: 4.3 about x lift the view to y = sin 4.3 = 0.075, and 2.4 about y
        // turn it to x = -0.042.
        var straightAhead = Vector3.Transform(-Vector3.UnitZ, Angles.ToRotation(new Vector3(4.3f, 2.4f, 0)));
        Assert.True(Vector3.Distance(new Vector3(-0.042f, 0.075f, -0.996f), straightAhead) < 0.001f);

        var angles = new Vector3(10, -70, 35);
        // Several triples can describe one rotation, so this holds only for a triple that
        // FromRotation itself would choose.
        Assert.True(Vector3.Distance(angles, Angles.FromRotation(Angles.ToRotation(angles))) < 0.001f);
    }

    [Fact]
    public void Rays_hit_the_nearest_box_as_it_stands_now()
    {
        using var game = new TestGame();
        var high = Layer.Named("High");
        var parent = new SceneObject("parent");
        var near = NewBox("near", new Vector3(0, 0, 2));
        var far = NewBox("far", new Vector3(0, 0, 5));

        Assert.Same(near, Cast(0.45f, 0.45f));
        Assert.Null(Cast(0.55f, 0));
        // The box is flat and lies at z = 2, just out of reach. The length counts in world units,
        // not in multiples of the direction, which is 4 long.
        Assert.Null(Cast(0, 0, length: 1.9f));
        near.Object.Layer = high;
        Assert.Same(far, Cast(0, 0, LayerMask.Of(far.Object.Layer)));

        near.Offset = new Vector2(2, 0);
        Assert.Same(far, Cast(0, 0));
        Assert.Same(near, Cast(2.4f, 0));
        near.Offset = default;

        parent.LocalScale = new Vector3(3);
        // Scaled by 3, the near box lies at z = 6 and reaches 1.5 to each side.
        Assert.Same(near, Cast(1.4f, 0, length: 6.1f));
        parent.LocalAngles = new Vector3(0, 0, 45);
        // Turned by 45 degrees, its corner points along x and reaches 1.5 * 1.414 = 2.12, while
        // (1.4, 1.4) now lies outside its edge.
        Assert.Same(near, Cast(2, 0));
        Assert.Null(Cast(1.4f, 1.4f));
        parent.LocalAngles = new Vector3(0, 60, 0);
        Assert.Null(Cast(0, 0));
        // The turn about y carries the middle from z = 6 to x = 6 * sin 60 = 5.2. Seen along z the
        // box is narrowed to 1.5 * cos 60 = 0.75 on each side, so 0.7 still hits.
        Assert.Same(near, Cast(6 * MathF.Sin(MathF.PI / 3) + 0.7f, 0));
        parent.LocalAngles = default;

        near.Object.SetActive(false);
        Assert.Same(far, Cast(0, 0));
        far.Destroy();
        Assert.Null(Cast(0, 0));

        BoxCollider NewBox(string name, Vector3 position) =>
            new SceneObject(name, parent) { LocalPosition = position }.Add<BoxCollider>();

        // The direction need not have the length 1.
        BoxCollider? Cast(float x, float y, LayerMask? layers = null, float length = 100) =>
            game.Game.Rays.Cast(new Vector3(x, y, 0), new Vector3(0, 0, 4), length, layers ?? LayerMask.All);
    }
}
