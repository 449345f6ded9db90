/*
 * Builds the settings modal and its sub-panels in code. Build makes the canvas, sets the slide
 * animation and stacks the list, the space for sub-panels and the top bar; it then ties the modal
 * to the events that show and close it. BuildSubPanel gives a panel the same scenery and a page
 * that the caller fills. Both get their page from AddPage, so both begin below the bar.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the settings are built: a whole screen in front of the scenery of the theme in play.</summary>
public static class SettingsTemplates
{
    private const float BarHeight = 190;
    private const float SlideSeconds = 0.3f;

    public static SettingsModal Build(MahjongEventsManager events, IReadOnlyList<SettingsEntryAbstract> entries)
    {
        var canvas = ScreenLayer.Windows.AddCanvas("Settings").Object;
        var modal = WindowTemplates.Build<SettingsModal>(canvas, "Settings", hasBlocker: true, (settings, inner) =>
        {
            // The modal's Setup makes its rows from this list, so it must be given before that
            // runs.
            settings.entries = entries;
            settings.showTransitionAnimation = TransitionAnimation.SwipeUp;
            settings.hideTransitionAnimation = TransitionAnimation.SwipeDown;
            settings.easeInAnimType = settings.easeOutAnimType = Ease.OutCubic;
            settings.showAnimationDuration = settings.hideAnimationDuration = SlideSeconds;
            inner.Object.Add<ThemeScenery>();
            AddList(settings, UiRect.Create("List", inner.Object).Stretch());
            // Made after the list and before the top bar, so that panels cover the list but not
            // the bar.
            settings.subPanelsParent = UiRect.Create("Sub-panels", inner.Object).Stretch();
            var top = UiRect.Create("Top", inner.Object).Stretch();
            top.Object.Add<SafeAreaAdjuster>();
            settings.topBar = AddTopBar(top);
            // With this set, questions use the game's own prompt instead of the phone's.
            settings.confirmationPromptPrefab = WindowTemplates.BuildPrompt;
        });
        events.onShowSettings.Listen(modal.Show);
        events.onCloseSettings.Listen(modal.Hide);
        return modal;
    }

    /// <summary>Builds a sub-panel. It has the scenery of the settings, so that only what lies on it seems to change.
    /// </summary>
    /// <param name="fill">Fills the panel's page, which lies where nothing covers the display.</param>
    public static T BuildSubPanel<T>(SceneObject parent, string name, Action<T, Column> fill)
        where T : SettingsSubPanel, new() =>
        WindowTemplates.Build<T>(parent, name, hasBlocker: false, (panel, inner) =>
        {
            panel.easeInAnimType = panel.easeOutAnimType = Ease.OutQuad;
            inner.Object.Add<ThemeScenery>();
            var area = UiRect.Create("Area", inner.Object).Stretch();
            area.Object.Add<SafeAreaAdjuster>();
            fill(panel, AddPage(area));
        });

    private static void AddList(SettingsModal settings, UiRect list)
    {
        var page = AddPage(list);
        settings.entriesParent = page.AddPlate("panel-plain", ColumnLook.Card);
        settings.scroll = page.Scroll!;
        // Made after the page, to lie above it; it stays inactive until the modal's AddSubPanel
        // switches it on.
        settings.entriesBlocker = UiRect.Create("Blocker", list.Object).Stretch().Object;
        settings.entriesBlocker.Add<Image>(image => image.Color = Color.Clear);
        settings.entriesBlocker.SetActive(false);
    }

    private static Column AddPage(UiRect area) =>
        UiRect.Create("Page", area.Object).Stretch(top: BarHeight).AddColumn(ColumnLook.Page);

    private static SettingsTopBar AddTopBar(UiRect top)
    {
        var bar = top.AddTopBar("Settings", BarHeight);
        // Taken before the secondary button is added, whose own LocalizedText could otherwise be
        // found first.
        var title = bar.Object.GetAll<LocalizedText>().First();
        var secondary = bar.AddButton("secondary", "Close", null, Anchor.TopRight, -157, -87, 234, 97);
        return bar.Object.Add(new SettingsTopBar
        {
            txtTitle = title,
            btnBack = bar.AddBackButton(),
            btnSecondary = secondary,
            txtSecondaryButton = secondary.Object.GetAll<LocalizedText>().First(),
        });
    }
}
