using Ostrel;

namespace Mahjong;

/// <summary>What the publisher has set for the game from afar.</summary>
public static class RemoteRecord
{
    /// <summary>None when nothing is set, or nothing that can be used: the game's own values hold then.</summary>
    public static T? Read<T>(string key) where T : class =>
        RemoteConfig.Instance.GetString(key).Length > 0 ? RemoteConfig.Instance.Deserialize<T>(key, "NOTAG") : null;
}
