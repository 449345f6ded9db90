using Ostrel;

namespace Mahjong;

/// <summary>A short notice over the game that something is being loaded. It stands in the log only.</summary>
public sealed class LoadingNotificationSystem : SingletonComponent<LoadingNotificationSystem>
{
    public void ShowNotificationWithText(string textKey, string textFallback, float keepNotificationOnTime = 1) =>
        Debug.Log($"{textFallback} ({textKey}, {keepNotificationOnTime} s)");
}
