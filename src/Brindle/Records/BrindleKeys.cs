using Engine;

namespace Pellar.BrindleEvents;

/// <summary>The keys that the publisher has given to each schema, by the names of its environments.</summary>
[AssetPath("BrindleKeys.json")]
internal sealed class BrindleKeys
{
    public required Dictionary<string, EnvironmentProperties> General { get; init; }
    public required Dictionary<string, EnvironmentProperties> Special { get; init; }

    public static BrindleKeys Current => Game.Current.Assets.Get<BrindleKeys>();
}
