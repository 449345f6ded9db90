using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Lets players recommend the game. Texts are keys; the studio's own stand in for those that are
/// missing.</summary>
public sealed class SettingsShareWithFriendsEntry(string name) : SettingsActionEntry(name)
{
    public string? sharingPopupTitleKey;
    public string? sharingSubjectKey;

    /// <summary>What the player says; one of them is taken each time.</summary>
    public IReadOnlyList<string> sharingMessagesKeys = [];

    public override void InvokeSetting(SettingsActionEntry value)
    {
        Game.Current.Log.Guard(ShareWithFriends);
        base.InvokeSetting(value);
    }

    private void ShareWithFriends() => ShareManager.Instance.Share(
        () => AnalyticEvents.Send(() => Analytics.SendSharingStart("settings")),
        sharingMessagesKeys.Count == 0
            ? null
            : GetText(sharingMessagesKeys[Game.Current.Random.Next(sharingMessagesKeys.Count)]),
        GetText(sharingPopupTitleKey), GetText(sharingSubjectKey));

    private static string? GetText(string? key) => LocalizationController.Get(key, null);
}
