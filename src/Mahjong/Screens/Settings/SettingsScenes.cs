using Engine;

namespace Mahjong;

/// <summary>The settings with their rows, a question and a sub-panel.</summary>
internal sealed class SettingsScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("settings", events => events.OnShowSettings(events)),
        new("settings-rows", events => OpenSample(events)),
        new("settings-question", events => OpenSample(events, "Music")),
        new("legal", events =>
        {
            events.OnShowSettings(events);
            Game.Current.Scenes.Find<SettingsSubPanelEntryGO>()!.btn.Click();
        }),
    ];

    /// <summary>Shows every kind of row that settings can have.</summary>
    /// <param name="tapped">The row that the player taps.</param>
    private static void OpenSample(MahjongEventsManager events, string? tapped = null)
    {
        var settings = SettingsTemplates.Build(events, SampleSettings.Create());
        settings.Show();
        settings.Object.GetAll<SettingsBooleanEntryGO>().FirstOrDefault(row => row.Entry.Name == tapped)?.btn.Click();
    }
}
