using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>
/// Makes objects from one template and hands out those that are free. An object is free while it is inactive: whoever
/// takes one places and activates it, and gives it back by deactivating it.
/// </summary>
public sealed class ObjectPooler : Component
{
    public PoolItem itemToPool = null!;

    /// <summary>Holds the pooled objects; the pool makes one of its own unless it is given.</summary>
    public SceneObject pooledObjectsParent = null!;

    /// <summary>Everything this pool has made, in order.</summary>
    public readonly List<SceneObject> pooledObjects = [];

    /// <summary>A free object, or none when all are in use and the pool may not grow.</summary>
    public SceneObject? GetPooledSceneObject()
    {
        // Some may have gone with an object under which their user had put them.
        pooledObjects.RemoveAll(static pooled => pooled.IsDestroyed);
        return pooledObjects.Find(static pooled => !pooled.IsActive) ?? (itemToPool.shouldExpand ? Make() : null);
    }

    /// <inheritdoc cref="GetPooledSceneObject"/>
    public T? GetPooledSceneObjectClass<T>() where T : class => GetPooledSceneObject()?.Get<T>();

    public void MoveBackToPool(SceneObject pooled)
    {
        pooled.SetActive(false);
        pooled.SetParent(pooledObjectsParent, keepWorldPlace: false);
        pooled.Position = Vector3.Zero;
    }

    public void MoveAllBackToPool() => pooledObjects.ForEach(MoveBackToPool);

    protected override void OnCreated()
    {
        pooledObjectsParent ??= new SceneObject("Pooled Objects", Object);
        for (var i = 0; i < itemToPool.maxAmountToPool; i++)
        {
            Make();
        }
    }

    /// <summary>The new object has been active for a moment, so its components have been created.</summary>
    private SceneObject Make()
    {
        var made = Game.Scenes.Build(() => itemToPool.objectToPool(pooledObjectsParent));
        made.SetActive(false);
        pooledObjects.Add(made);
        return made;
    }
}
