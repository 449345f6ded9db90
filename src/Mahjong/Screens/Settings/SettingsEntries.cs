/*
 * Defines the rows of the game's settings as data: each entry gets a name, a title, an icon on a
 * coloured plate and a text colour. The constructor collects them into All, whose order is that of
 * the rows. Sound and Vibration are also properties of their own, so other code can reach these
 * two without searching the list.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>What players find in the settings.</summary>
public sealed class SettingsEntries
{
    /// <summary>
    /// Property initializers run before a constructor's body, so Sound and Vibration are already
    /// set when the list takes them.
    /// </summary>
    public SettingsEntries() => All =
    [
        Sound,
        Vibration,
        Describe(new SettingsSubPanelEntry("Legal", LegalTemplate.Build), "ma_settings_legal", "legal", "plum"),
        Describe(new SettingsContactUsEntry("ContactUs"), "ma_support_title", "contact", "persimmon"),
        Describe(ShareWithFriends, "ma_settings_share", "share", "jade"),
        Describe(MoreGames, "ma_settings_more_games", "more", "honeyDark"),
        Describe(new SettingsApplicationVersionEntry("Version") { showArrow = false }, "", "info", "stoneDark"),
    ];

    public SettingsBooleanEntry Sound { get; } =
        Describe(new SettingsBooleanEntry("Sound") { defaultValue = true }, "ma_settings_sound", "sound-on", "jade");

    public SettingsBooleanEntry Vibration { get; } = Describe(
        new SettingsBooleanEntry("Vibration") { defaultValue = true }, "ma_settings_vibration", "vibration", "indigo");

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<SettingsEntryAbstract> All { get; }

    private static SettingsShareWithFriendsEntry ShareWithFriends => new("ShareWithFriends")
    {
        sharingPopupTitleKey = "ma_share_title",
        sharingSubjectKey = "ma_share_subject",
        sharingMessagesKeys = ["ma_share_message_1", "ma_share_message_2", "ma_share_message_3"],
    };

    /// <summary>
    /// The custom view replaces the row that the modal would choose for an action entry.
    /// </summary>
    private static SettingsMoreGamesEntry MoreGames =>
        new("MoreGames") { customViewPrefab = SettingsEntryGO.Build<SettingsMoreGamesEntryGO> };

    private static T Describe<T>(T entry, string title, string icon, string plate) where T : SettingsEntryAbstract
    {
        entry.title = title;
        entry.icon = (icon, Look.Color(plate));
        entry.color = Look.Color("ink");
        return entry;
    }
}
