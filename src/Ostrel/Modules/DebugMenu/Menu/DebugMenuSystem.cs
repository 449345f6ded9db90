using Engine;

namespace Ostrel.DebugSystem;

/// <summary>
/// The developers' menu, in front of everything else, with a page for each service. Testers open it with the key D,
/// players by tapping the game's version often enough. Nothing of it exists before that.
/// </summary>
public sealed class DebugMenuSystem : PersistentSingletonComponent<DebugMenuSystem>, IBackButtonListener
{
    /// <summary>How many attempts come to nothing on a device that is no debug device.</summary>
    public const int ProductionBuildAttemptsCount = 7;

    private static readonly AdVisibilityBan Ban = new("The debug menu is open.");
    private static readonly HVAdType[] AdsOverPages = [HVAdType.Banner, HVAdType.MediumRect];

    private readonly List<DebugMenuPage> pages = [];
    private DebugMenuView? view;
    private int attempts;
    private bool hidesAds;

    /// <summary>The titles of all pages that this program defines, in the order of their tabs.</summary>
    public static IEnumerable<string> PageTitles => PageFinder.CreateAll().Select(page => page.PageTitle);

    public bool IsOpened => view is { Content.IsActive: true };

    /// <summary>Room for an advertisement at the lower edge. Only a page that wants one switches it on.</summary>
    public UiRect MrecPlaceholder => View.MrecPlaceholder;

    private DebugMenuView View => view ??= CreateView();

    /// <summary>Adds a page after all others.</summary>
    /// <param name="pageTitle">Its title.</param>
    /// <param name="addRows">Puts the rows on it when a tester first opens it.</param>
    public void CreateExternalPage(string pageTitle, Action<ExternalPage> addRows)
    {
        var page = new ExternalPage(pageTitle, addRows);
        pages.Add(page);
        view?.AddTab(page);
    }

    /// <summary>Opens the menu, with what this device may see of it.</summary>
    public void OpenMenu()
    {
        if (View.ShowTabs(onlyForProduction: !TestDevice.Instance.IsEnabled))
        {
            View.Content.SetActive(true);
            BackButtonController.Instance.Register(this);
        }
    }

    /// <summary>Opens the menu on the page with this title.</summary>
    public void OpenPage(string pageTitle)
    {
        OpenMenu();
        View.Select(pages.First(page => page.PageTitle == pageTitle));
    }

    /// <summary>Opens the menu for a player who tries often enough, or at once on a debug device. A tester who has
    /// switched debugging off has it back after the next start.</summary>
    public void OpenMenuWithProductionSecurity()
    {
        if (!TestDevice.Instance.IsEnabled && attempts < ProductionBuildAttemptsCount)
        {
            attempts++;
            return;
        }
        TestDevice.IsDebugDisabled = false;
        OpenMenu();
    }

    public void CloseMenu()
    {
        view?.Content.SetActive(false);
        BackButtonController.Instance.Unregister(this);
    }

    public void OnBackButtonPressed() => CloseMenu();

    protected override void OnAwake() => Game.Input.Keyboard.KeyPressed += OnKey;

    protected override void OnDestruction() => Game.Input.Keyboard.KeyPressed -= OnKey;

    /// <summary>Advertisements would lie over the rows, and taps there would count as clicks.</summary>
    protected override void OnFrame()
    {
        if (hidesAds == (IsOpened && !view!.ShowsAds))
        {
            return;
        }
        hidesAds = !hidesAds;
        foreach (var kind in AdsOverPages)
        {
            _ = hidesAds ? AdVisibilityBanManager.AddBan(kind, Ban) : AdVisibilityBanManager.RemoveBan(kind, Ban);
        }
    }

    private void OnKey(Key key)
    {
        if (key != Key.D || TextField.HasAnyFocus)
        {
            return;
        }
        if (IsOpened)
        {
            CloseMenu();
        }
        else if (Debug.isDebugBuild || TestDevice.Instance.IsEnabled)
        {
            OpenMenu();
        }
    }

    private DebugMenuView CreateView()
    {
        var created = new DebugMenuView(CloseMenu);
        pages.InsertRange(0, PageFinder.CreateAll());
        pages.ForEach(created.AddTab);
        return created;
    }
}
