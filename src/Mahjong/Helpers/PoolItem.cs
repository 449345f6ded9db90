using Engine;

namespace Mahjong;

/// <summary>What a pool makes: a template that builds one object under the given parent, how many are made at the
/// start, and whether there may be more.</summary>
public sealed record PoolItem(
    Func<SceneObject, SceneObject> objectToPool, int maxAmountToPool, bool shouldExpand = true);
