/*
 * Checks in which order components hear their hooks while scenes are built, changed, replaced and
 * destroyed. Add puts a Teller on a new object; the Teller writes each hook into the shared list
 * told and may then react, which lets a test interfere in the middle of a walk. Told returns the
 * lines and empties the list, so each check covers only the time since the last one, and a bare
 * call to it throws away the lines of the setup. The last test leaves hooks aside and compares
 * places in the world.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class ScenesTests
{
    private readonly List<string> told = [];

    [Fact]
    public void A_scene_stands_whole_before_its_first_hook()
    {
        Teller? last = null;
        using var game = new TestGame(() =>
        {
            var panel = new SceneObject("panel");
            Add("first", panel, (_, hook) =>
            {
                if (hook == "created")
                {
                    // All three are there when the first one is created. FindAll counts the
                    // component that is switched off, but not the one on the closed object.
                    Assert.Equal(3, Game.Current.Scenes.FindAll<Teller>().Count);
                }
            });
            var closed = new SceneObject("closed", panel);
            closed.SetActive(false);
            Add("hidden", closed);
            Add("off", panel).Enabled = false;
            last = Add("last", panel);
        });
        // All are created before any is enabled. "off" is created without being enabled, and
        // "hidden" hears nothing as its object is not active.
        Assert.Equal(["first created", "off created", "last created", "first enabled", "last enabled"], Told());

        game.Frame();
        // The first frame tells all that they have started before it runs any frame hook.
        Assert.Equal(["first started", "last started", "first frame", "last frame"], Told());

        last!.Object.Parent!.Destroy();
        // Only what was enabled is disabled, and only what was created is destroyed, so "hidden"
        // stays silent to the end.
        Assert.Equal(
            ["first disabled", "last disabled", "first destroyed", "off destroyed", "last destroyed"], Told());
    }

    [Fact]
    public void What_is_added_later_is_created_before_the_call_returns_and_a_template_as_one_piece()
    {
        using var game = new TestGame();
        // The setup action runs before OnCreated, so a component switched off in it is created but
        // not enabled.
        var alone = new SceneObject("alone").Add(new Teller(told, null), teller =>
        {
            teller.Enabled = false;
            told.Add("set up");
        });
        Assert.Equal(["set up", "alone created"], Told());
        alone.Enabled = true;
        Assert.Equal(["alone enabled"], Told());

        // Inside Build new components wait until the function has returned; then all are created
        // before any is enabled. Switching off one that already stands works at once.
        game.Game.Scenes.Build(() =>
        {
            alone.Enabled = false;
            Add("row");
            return Add("button");
        });
        Assert.Equal(["alone disabled", "row created", "button created", "row enabled", "button enabled"], Told());
    }

    [Fact]
    public void A_component_learns_whether_its_own_object_or_a_parent_was_switched_off()
    {
        using var game = new TestGame();
        var parent = new SceneObject("parent");
        // The comma marks these lines, so that the filter below can tell them from the Teller's
        // own.
        var child = Add("child", parent, (teller, hook) => told.Add($"{hook}, own switch {teller.Object.IsActive}"));
        Told();

        parent.SetActive(false);
        parent.SetActive(true);
        child.Object.SetActive(false);
        // The child is off by its own switch, so leaving its parent changes nothing for it and no
        // fourth line appears.
        child.Object.SetParent(null);

        Assert.Equal(
            ["disabled, own switch True", "enabled, own switch True", "disabled, own switch False"],
            Told().Where(line => line.Contains(',')));
    }

    [Fact]
    public void Hooks_may_switch_and_destroy_what_the_walk_has_not_reached()
    {
        using var game = new TestGame();
        var parent = new SceneObject("parent");
        var victims = new List<Teller>();
        Add("first", parent, (_, hook) =>
        {
            switch (hook)
            {
                // The list is filled only after all three victims stand and is cleared below, so
                // this happens in a single frame.
                case "frame" when victims.Count == 3:
                    victims[0].Destroy();
                    victims[1].Object.SetActive(false);
                    victims[2].Enabled = false;
                    // Switched off and on again during the walk, it counts as newly enabled and
                    // gets its first frame hook in the next frame.
                    victims[2].Enabled = true;
                    Add("new", parent);
                    victims.Clear();
                    break;
                case "disabled":
                    // The reaction switches the parent on again while the walk that switches it
                    // off is still under way.
                    parent.SetActive(true);
                    break;
            }
        });
        victims.AddRange([Add("destroyed", parent), Add("closed", parent), Add("toggled", parent)]);
        Told();
        game.Frame();
        Assert.Equal(["first frame"], Told().Where(line => line.EndsWith("frame")));
        game.Frame();
        // "closed" stays silent because its object is still off.
        Assert.Equal(["first frame", "toggled frame", "new frame"], Told().Where(line => line.EndsWith("frame")));

        parent.SetActive(false);
        Assert.True(parent.IsActive);
        // Once "first" has switched the parent on again, the walk goes no further: "toggled" and
        // "new" hear neither hook.
        Assert.Equal(["first disabled", "first enabled"], Told());
    }

    [Fact]
    public void A_destroyed_tree_is_gone_before_its_own_hooks_run()
    {
        using var game = new TestGame();
        var tree = new SceneObject("tree");
        Add("first", tree, (teller, hook) =>
        {
            if (hook is "disabled" or "destroyed")
            {
                Assert.Empty(game.Game.Scenes.FindAll<Teller>());
                Assert.False(teller.IsAlive());
                // The parent can still list its children, but none of them counts as alive,
                // whether its own hooks have run or not.
                Assert.All(teller.Object.Parent!.Children, child => Assert.False(child.IsAlive()));
                Assert.Throws<InvalidOperationException>(() => new SceneObject("late", tree));
            }
        });
        Add("second", tree);
        tree.Destroy();
        // On a destroyed tree these three calls do nothing and throw nothing, so each Teller is
        // told of its end only once.
        tree.Destroy();
        tree.SetActive(true);
        tree.SetParent(new SceneObject("other"));

        Assert.DoesNotContain(tree, game.Game.Scenes.Roots);
        Assert.Equal(2, Told().Count(line => line.EndsWith("destroyed")));
    }

    [Fact]
    public void A_failing_hook_ends_alone_and_is_logged_with_its_place()
    {
        using var game = new TestGame(() =>
        {
            // This one throws at every hook, and still "good" gets its frames.
            Add("bad", null, (_, _) => throw new InvalidOperationException("broken"));
            Add("good");
            // What was built before the exception stays and runs; the message is also shown in a
            // Label, which is checked below.
            throw new InvalidOperationException("half a scene");
        });
        game.Frame();
        Assert.Contains("good frame", Told());
        Assert.Contains(game.Errors, error => error.Text == "Teller on \"bad\" failed when Frame");
        Assert.Contains(game.Errors, error => error.Exception?.Message == "half a scene");
        Assert.Equal("half a scene", game.Game.Scenes.Find<Label>()!.Text);
    }

    [Fact]
    public void Kept_objects_outlive_scenes_with_what_is_below_them()
    {
        SceneObject? kept = null, guest = null, later = null;
        using var game = new TestGame(
            () =>
            {
                kept = new SceneObject("kept", new SceneObject("parent"));
                guest = new SceneObject("guest", kept);
                later = new SceneObject("later", kept);
                // Keeping an object takes it out from below its parent, as it must not go with the
                // scene: it is among the roots at the end.
                kept.KeepAcrossScenes();
            },
            [new StartHook(StartPhase.BeforeFirstScene, () => Add("early"))]);
        // The hook runs before any scene exists, yet its object is still there once the first
        // scene stands. It goes when the next one is loaded.
        Assert.Contains("early created", Told());
        Assert.NotNull(game.Game.Scenes.Find<Teller>());

        // On its own again it still belongs to no scene; below an object of the scene it goes with that.
        later!.SetParent(null);
        guest!.SetParent(new SceneObject("of the scene"));
        game.Game.Scenes.Load(new AdHocScene(() => { }));
        game.Frame();

        Assert.Equal([kept!, later], game.Game.Scenes.Roots);
        Assert.False(guest.IsAlive());
    }

    [Fact]
    public void Moving_below_another_parent_keeps_the_place_in_the_world()
    {
        using var game = new TestGame();
        // The scales here are the same along all axes. Uneven ones below a turned parent would
        // shear the child, which a position, angles and a scale can't express.
        var turned = new SceneObject("turned")
        {
            LocalPosition = new Vector3(3, -2, 5),
            LocalAngles = new Vector3(20, 30, 40),
            LocalScale = new Vector3(2),
        };
        var moved = new SceneObject("moved") { LocalPosition = new Vector3(1, 1, 1) };
        var child = new SceneObject("child", moved)
        {
            LocalPosition = new Vector3(0.1f, 0.2f, 0.3f),
            LocalAngles = new Vector3(0, 0, 360),
            LocalScale = new Vector3(0.7f),
        };
        var place = child.LocalToWorld;

        child.SetParent(turned);
        AssertNear(place, child.LocalToWorld);
        child.SetParent(moved);
        AssertNear(place, child.LocalToWorld);

        // The moves above worked the angles out anew from a rotation, which can't tell 360 from 0,
        // so they are set again.
        child.LocalAngles = new Vector3(0, 0, 360);
        child.SetParent(null);
        AssertNear(place, child.LocalToWorld);
        // "moved" is neither turned nor scaled, so leaving it must keep the angles as they were
        // written.
        Assert.Equal(360, child.LocalAngles.Z);
        // An object can't go below its own child, as that would close a circle.
        Assert.Throws<ArgumentException>(() => moved.SetParent(new SceneObject("below", moved)));
    }

    private static void AssertNear(in Matrix4x4 expected, in Matrix4x4 actual)
    {
        for (var i = 0; i < 16; i++)
        {
            // Goes through the rows of four: i = 7 is row 1, column 3.
            Assert.Equal(expected[i / 4, i % 4], actual[i / 4, i % 4], 0.0001f);
        }
    }

    /// <summary>
    /// Outside a scene's setup or Build, the new Teller has heard "created" and "enabled" by the
    /// time this returns.
    /// </summary>
    private Teller Add(string name, SceneObject? parent = null, Action<Teller, string>? react = null) =>
        new SceneObject(name, parent).Add(new Teller(told, react));

    private string[] Told()
    {
        var lines = told.ToArray();
        told.Clear();
        return lines;
    }

    /// <summary>Writes down which hooks it hears.</summary>
    private sealed class Teller(List<string> told, Action<Teller, string>? react) : Component
    {
        protected override void OnCreated() => Hear("created");
        protected override void OnEnabled() => Hear("enabled");
        protected override void OnStarted() => Hear("started");
        protected override void OnFrame() => Hear("frame");
        protected override void OnDisabled() => Hear("disabled");
        protected override void OnDestroyed() => Hear("destroyed");

        private void Hear(string hook)
        {
            // The line is written before the reaction, so it stands even if that throws, and ahead
            // of the lines of hooks which the reaction sets off.
            told.Add($"{Object.Name} {hook}");
            react?.Invoke(this, hook);
        }
    }
}
