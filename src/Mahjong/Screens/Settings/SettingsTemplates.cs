using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the settings are built: a whole screen in front of the scenery of the theme in play.</summary>
public static class SettingsTemplates
{
    /// <summary>Where the card with the rows begins, below the upper edge.</summary>
    public const float CardTop = -244;

    private const float BarHeight = 190;
    private const float SlideSeconds = 0.3f;

    public static SettingsModal Build(MahjongEventsManager events, IReadOnlyList<SettingsEntryAbstract> entries)
    {
        var canvas = ScreenLayer.Windows.AddCanvas("Settings").Object;
        var modal = WindowTemplates.Build<SettingsModal>(canvas, "Settings", hasBlocker: true, (settings, inner) =>
        {
            settings.entries = entries;
            settings.showTransitionAnimation = TransitionAnimation.SwipeUp;
            settings.hideTransitionAnimation = TransitionAnimation.SwipeDown;
            settings.easeInAnimType = settings.easeOutAnimType = Ease.OutCubic;
            settings.showAnimationDuration = settings.hideAnimationDuration = SlideSeconds;
            ShowScenery(settings, inner);
            AddList(settings, UiRect.Create("List", inner.Object).Stretch());
            settings.subPanelsParent = UiRect.Create("Sub-panels", inner.Object).Stretch();
            var top = UiRect.Create("Top", inner.Object).Stretch();
            top.Object.Add<SafeAreaAdjuster>();
            settings.topBar = AddTopBar(top);
            settings.separatorPrefab = SettingsRows.BuildSeparator;
            settings.headerPrefab = SettingsRows.BuildHeader;
            settings.booleanEntryPrefab = SettingsRows.BuildBoolean;
            settings.integerPrefab = SettingsRows.BuildSlider;
            settings.stringListEntryPrefab = SettingsRows.BuildStringList;
            settings.spritesPrefab = SettingsRows.BuildSprites;
            settings.actionPrefab = SettingsRows.BuildAction;
            settings.subPanelPrefab = SettingsRows.BuildSubPanel;
            settings.confirmationPromptPrefab = WindowTemplates.BuildPrompt;
        });
        events.onShowSettings.Listen(modal.Show);
        events.onCloseSettings.Listen(modal.Hide);
        return modal;
    }

    /// <summary>Builds a sub-panel. It has the scenery of the settings, so that only what lies on it seems to change.
    /// </summary>
    /// <param name="fill">Fills the panel's page, which lies where nothing covers the display.</param>
    public static T BuildSubPanel<T>(SceneObject parent, string name, Action<T, UiRect> fill)
        where T : SettingsSubPanel, new() =>
        WindowTemplates.Build<T>(parent, name, hasBlocker: false, (panel, inner) =>
        {
            panel.easeInAnimType = panel.easeOutAnimType = Ease.OutQuad;
            ShowScenery(panel, inner);
            var page = UiRect.Create("Page", inner.Object).Stretch();
            page.Object.Add<SafeAreaAdjuster>();
            fill(panel, page);
        });

    private static void ShowScenery(AbstractShowable window, UiRect inner)
    {
        var scenery = inner.Object.Add<BackdropImage>();
        window.OnBeforeShowEvent += () =>
        {
            if (DataManager.Get?.CurrentJourneyTheme is { } theme)
            {
                scenery.Show(theme.GetThemeAssets().look);
            }
        };
    }

    private static void AddList(SettingsModal settings, UiRect list)
    {
        const float bottomRoom = 80;
        var window = UiRect.Create("Window", list.Object).Stretch(top: BarHeight);
        window.Object.Add<Viewport>();
        var page = UiRect.Create("Page", window.Object);
        (page.AnchorMin, page.AnchorMax, page.Pivot) = (Anchor.TopLeft, Anchor.TopRight, Anchor.Top);
        page.SizeDelta = default;
        page.Object.Add<VerticalLayout>(column =>
        {
            column.Padding = new Margins(0, -CardTop - BarHeight, 0, bottomRoom);
            column.Align = Anchor.Top;
        });
        page.Object.Add<ContentFitter>(fitter => fitter.FitsHeight = true);
        settings.entriesParent = SettingsRows.AddCard(page, 0);
        settings.scroll = window.Object.Add<ScrollView>(scroll => scroll.Content = page);
        settings.entriesBlocker = UiRect.Create("Blocker", list.Object).Stretch().Object;
        settings.entriesBlocker.Add<Image>(image => image.Color = Color.Clear);
        settings.entriesBlocker.SetActive(false);
    }

    private static SettingsTopBar AddTopBar(UiRect top)
    {
        var bar = top.AddTopBar("Settings", BarHeight);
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
