using Engine;

namespace Mahjong;

/// <summary>A data asset that exists once and is found by its type.</summary>
public abstract class SingletonDataAsset<T> where T : SingletonDataAsset<T>
{
    /// <summary>Reads the asset on first use.</summary>
    public static T Get => Game.Current.Assets.Get<T>();
}
