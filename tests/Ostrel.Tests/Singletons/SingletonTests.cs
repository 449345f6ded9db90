/*
 * Checks the lifetime of two kinds of singleton component: one that lives in a scene and one that
 * is found or made on demand. Helper and Clock count their OnAwake calls, which shows whether a
 * duplicate was ever woken. Their instances are static and shared by the tests, so the last test
 * also makes sure that a new game starts without them.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

public class SingletonTests
{
    private sealed class Helper : SingletonComponent<Helper>
    {
        public int Awakenings { get; private set; }

        protected override void OnAwake() => Awakenings++;
    }

    private sealed class Clock : PersistentSingletonComponent<Clock>
    {
        public int Awakenings { get; private set; }

        protected override void OnAwake() => Awakenings++;
    }

    [Fact]
    public void The_first_component_of_a_scene_singleton_stays_and_a_later_one_takes_its_object_along()
    {
        SceneObject second = null!;
        Helper late = null!;
        using var game = new TestGame(() =>
        {
            new SceneObject("first").Add<Helper>();
            second = new SceneObject("second");
            late = second.Add<Helper>();
        });
        Assert.Equal("first", Helper.Instance!.Object.Name);
        Assert.Equal(1, Helper.Instance.Awakenings);
        Assert.True(second.IsDestroyed);
        Assert.Equal(0, late.Awakenings);

        // Loading this scene removes the first helper, so the new one can take its place. It must
        // then survive the next load although it has a parent that is not marked to stay.
        game.Game.Scenes.Load(new AdHocScene(() =>
            new SceneObject("kept", new SceneObject("parent")).Add<Helper>(
                helper => helper.DontDestroyOnSceneLoad = true)));
        game.Frame();
        game.Game.Scenes.Load(new AdHocScene(() => { }));
        game.Frame();
        Assert.Equal("kept", Helper.Instance!.Object.Name);
    }

    [Fact]
    public void A_persistent_singleton_is_found_or_made_when_first_asked_for()
    {
        using var game = new TestGame(() => new SceneObject("placed").Add<Clock>());
        // UnsafeInstance only reports what is already known. Instance is what searches the scene
        // and finds the placed component.
        Assert.Null(Clock.UnsafeInstance);
        var placed = Clock.Instance;
        Assert.Equal(("placed", 1), (placed.Object.Name, placed.Awakenings));
        game.Game.Scenes.Load(new AdHocScene(() => new SceneObject("copy").Add<Clock>()));
        game.Frame();
        Assert.Same(placed, Clock.Instance);
        Assert.Equal(1, placed.Awakenings);
        Assert.DoesNotContain(game.Game.Scenes.Roots, root => root.Name == "copy");

        // With nothing left to find, Instance makes a new object and names it after the full type
        // name.
        placed.Object.Destroy();
        Assert.Equal((typeof(Clock).FullName, 1), (Clock.Instance.Object.Name, Clock.Instance.Awakenings));
    }

    [Fact]
    public void Nothing_is_made_while_the_app_quits_and_the_next_start_finds_nothing()
    {
        using (var game = new TestGame())
        {
            game.Game.Quit();
            Assert.Null(Clock.Instance);
        }
        using (new TestGame(() => new SceneObject("left").Add<Helper>()))
        {
            Clock.Create();
        }
        using (new TestGame())
        {
            // Clock is read through UnsafeInstance because Instance would make a new one and hide
            // what was left over.
            Assert.Null(Clock.UnsafeInstance);
            Assert.Null(Helper.Instance);
        }
    }
}
