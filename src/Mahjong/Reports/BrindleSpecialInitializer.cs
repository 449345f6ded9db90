using Ostrel;

namespace Mahjong;

/// <summary>Lets the publisher hear of this game in the game's own words.</summary>
public static class BrindleSpecialInitializer
{
    /// <summary>Start hook.</summary>
    public static void AfterAssembliesLoaded() => BrindleOstrelInitializer.SpecialBrindleSetup =
        (bus, _, apiKey, hmacKey) => new MahjongBrindleAdapter(bus, apiKey, hmacKey);
}
