/*
 * Checks how ObjectPooler lends, grows, drops and takes back scene objects. Each test opens a
 * TestGame and then builds its pools through NewPool, which sets the size and whether the pool may
 * grow. The active flag is the shared state: a lent object counts as taken only once its user has
 * activated it.
 */
using System.Numerics;
using Engine;
using Mahjong;

namespace MahjongTests;

public class ObjectPoolerTests
{
    private static ObjectPooler NewPool(int count, bool shouldExpand) => new SceneObject("Pool").Add<ObjectPooler>(
        pool => pool.itemToPool = new PoolItem(parent => new SceneObject("Tile", parent), count, shouldExpand));

    [Fact]
    public void A_pool_hands_out_the_first_free_object_and_grows_only_when_it_may()
    {
        using var game = new TestGame();
        var small = NewPool(2, shouldExpand: false);
        var growing = NewPool(0, shouldExpand: true);

        var first = Take(small)!;
        var second = Take(small);
        Assert.NotSame(first, second);
        Assert.Null(Take(small));
        first.SetActive(false);
        Assert.Same(first, Take(small));

        Assert.NotNull(Take(growing));
        Assert.NotNull(Take(growing));
        Assert.Equal(2, growing.pooledObjects.Count);
        Assert.Null(growing.GetPooledSceneObjectClass<Camera>());

        // Activates what it gets, because the pool goes on offering an inactive object. Without
        // this, two takes in a row could return the same tile.
        static SceneObject? Take(ObjectPooler pool)
        {
            var taken = pool.GetPooledSceneObject();
            taken?.SetActive(true);
            return taken;
        }
    }

    [Fact]
    public void What_its_user_has_destroyed_is_not_handed_out_again()
    {
        using var game = new TestGame();
        var pool = NewPool(2, shouldExpand: true);
        var layer = new SceneObject("Layer");
        // Moved under the layer, the object is destroyed along with it. Of two pooled objects one
        // is left, and it serves the next request, so the pool does not grow.
        pool.GetPooledSceneObject()!.SetParent(layer);
        layer.Destroy();

        Assert.False(pool.GetPooledSceneObject()!.IsDestroyed);
        Assert.Single(pool.pooledObjects);
    }

    [Fact]
    public void An_object_given_back_waits_at_the_origin_under_the_pool()
    {
        using var game = new TestGame();
        var pool = NewPool(1, shouldExpand: false);
        // Pool and layer both lie away from the origin, so a zero world position cannot simply
        // come from either parent.
        pool.Object.Position = new Vector3(3, 4, 0);
        var pooled = pool.GetPooledSceneObject()!;
        pooled.SetParent(new SceneObject("Layer") { LocalPosition = Vector3.One });
        pooled.SetActive(true);

        pool.MoveAllBackToPool();

        Assert.False(pooled.IsActive);
        Assert.Equal(pool.pooledObjectsParent, pooled.Parent);
        Assert.Equal(Vector3.Zero, pooled.Position);
    }
}
