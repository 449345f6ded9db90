using Engine;

namespace Ostrel;

/// <summary>A plain object that is made when it is first asked for.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static readonly AppValue<T> Made = new(() => new T());

    public static T Instance => Made.Value;
}

public static class TypeHelper
{
    public static T GetRandomEnumValue<T>() where T : struct, Enum =>
        Game.Current.Random.GetItems(Enum.GetValues<T>(), 1)[0];
}

/// <summary>A data asset of which the first that is loaded becomes the instance.</summary>
public abstract class PreloadedAssetSingletonDataAsset<T> : IAssetLoaded where T : PreloadedAssetSingletonDataAsset<T>
{
    private static readonly AppValue<T?> Stored = new();

    public static T? Instance => Stored.Value;

    void IAssetLoaded.OnLoaded() => Stored.Value ??= (T)this;
}
