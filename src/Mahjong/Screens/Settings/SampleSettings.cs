/*
 * Creates a fixed list of settings entries to try the rows with, covering variants such as a
 * switch that asks before it changes, a disabled one and a title that is not localized. Every call
 * makes new entries, and a shared loop then gives them their colour and icon.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>An entry of each kind, for developers who work on the rows of the settings.</summary>
public static class SampleSettings
{
    public static IReadOnlyList<SettingsEntryAbstract> Create()
    {
        // The order here is the order of the returned list. Volume goes from 10 to 50 in steps of
        // 10, so its default of 30 lies on a step, and the default language is one of the options.
        SettingsEntryAbstract[] entries =
        [
            new SettingsHeaderEntry("Header") { title = "Settings", alignment = TextAlignment.Center },
            new SettingsBooleanEntry("Music")
            {
                title = "ma_settings_music",
                shouldAskForUserConfirmation = true,
                questionFields = new("ma_settings_question_title", "ma_settings_question_text", "yes", "no"),
            },
            new SettingsBooleanEntry("Locked") { title = "ma_settings_vibration", enabled = false },
            new SettingsIntegerEntry("Volume")
            {
                title = "ma_settings_sound", minValue = 10, maxValue = 50, step = 10, defaultValue = 30,
            },
            new SettingsStringListEntry("Language")
            {
                title = "ma_settings_language", options = ["English", "Deutsch", "Italiano"], defaultValue = "Deutsch",
            },
            new SettingsSpriteListEntry("Chest")
            {
                title = "Chest",
                useLocalization = false,
                sprites = [Look.Sprite("chest-1"), Look.Sprite("chest-2"), Look.Sprite("chest-3")],
            },
            new SettingsActionEntry("Credits") { title = "ma_settings_credits" },
        ];
        foreach (var entry in entries)
        {
            entry.color = Look.Color("ink");
            // A header gets no icon, and any icon set in the list above would be overwritten here.
            entry.icon = entry is SettingsHeaderEntry ? null : ("settings", Look.Color("jade"));
        }
        return entries;
    }
}
