using Engine;

namespace Ostrel;

/// <summary>A data asset of which the first that is loaded becomes the instance.</summary>
public abstract class PreloadedAssetSingletonDataAsset<T> : IAssetLoaded where T : PreloadedAssetSingletonDataAsset<T>
{
    private static readonly AppValue<T?> Stored = new();

    public static T? Instance => Stored.Value;

    void IAssetLoaded.OnLoaded() => Stored.Value ??= (T)this;
}
