using Ostrel;

namespace Mahjong;

/// <summary>A short notice over the game. It stands in the log only.</summary>
public sealed class BlackNotificationSystem : SingletonComponent<BlackNotificationSystem>
{
    public void ShowNotificationWithText(string textKey, string textFallback, float keepNotificationOnTime = 1) =>
        Debug.Log($"{textFallback} ({textKey}, {keepNotificationOnTime} s)");
}
