using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Sells packs of power-ups.</summary>
public sealed class StorePanel : PanelWithBackground
{
    private const string FooterBanReason = "store-panel";

    public Button backButton = null!;
    public ScrollView scrollRect = null!;

    /// <summary>Makes an empty card below the last one.</summary>
    public Func<StoreNormalPackView> storeNormalPackView = null!;
    public IReadOnlyList<StoreNormalPack> packs = [];

    private readonly AdVisibilityBan _storeOpenFooterBan = new(FooterBanReason);
    private readonly Dictionary<string, StoreNormalPackView> _packsInView = [];

    /// <summary>Where the player came from, as the reports call it.</summary>
    public string OpenedFrom { get; private set; } = "";

    public void EnablePanel(string origin)
    {
        OpenedFrom = origin;
        AdVisibilityBanManager.AddBan(HVAdType.Banner, _storeOpenFooterBan);
        var game = GameManager.Get!;
        game.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Store));
        var (journeyId, level, theme) = DataManager.Get!.GetJourneyIdLevelIndexAndThemeForAnalytics();
        game.SendAnalyticEvent(() => Analytics.SendIapOpenEvent(journeyId, level, theme, origin));
        scrollRect.NormalizedPosition = Vector2.One;
        ShowPanel();
    }

    public void DisablePanel()
    {
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, _storeOpenFooterBan);
        HidePanel();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        backButton.AddListenerWithMenuNavigationSound(DisablePanel);
        foreach (var pack in packs)
        {
            var card = storeNormalPackView();
            card.Setup(pack);
            _packsInView.Add(card.ProductName, card);
        }
    }
}
