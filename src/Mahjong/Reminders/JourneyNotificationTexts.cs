using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>What reminders of the monthly journey may say, by the time of the month.</summary>
public sealed record JourneyNotificationTexts(
    string[] journeyFirstDayOfMonthNotifications, string[] journeyMidMonthNotifications,
    string[] journeyEndOfMonthNotifications)
{
    /// <summary>The texts in the player's language, else in English.</summary>
    public static JourneyNotificationTexts Current
    {
        get
        {
            var texts = Game.Current.Assets.Get<Dictionary<string, JourneyNotificationTexts>>(
                "texts/notifications.json");
            return texts.GetValueOrDefault(LocalizationController.currentLanguage.ToString()) ?? texts["English"];
        }
    }
}
