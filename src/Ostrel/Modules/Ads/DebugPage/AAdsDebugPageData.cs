using System.Text;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>What the page tells of one kind of advertisement, and what a tester can do with it.</summary>
/// <param name="name">The name of its section.</param>
/// <param name="title">Begins the lines about its unit.</param>
/// <param name="missing">Stands there while it has no unit.</param>
/// <param name="adType">The kind.</param>
internal abstract class AAdsDebugPageData(string name, string title, string missing, HVAdType adType)
{
    protected const string NoRequests = "Requests disabled for this type";

    public string Name => name;

    protected static EventManager Hub => EventManager.Instance;

    /// <summary>None before the mediation has built it.</summary>
    protected abstract IAdMediationUnit? Unit { get; }

    public void PopulatePage(DebugMenuPage page)
    {
        AddControls(page);
        page.AddLongText("Events", GetFiredEvents);
        page.AddLongText("Current Ad Unit Ids", GetCurrentAdUnitIds);
        page.AddLongText("Ad Bans", GetAdBans);
    }

    /// <summary>Its state, which stands above every section.</summary>
    public string GetInfo()
    {
        if ((AdsDebugPage.Gap ?? (Unit is null ? missing : null)) is { } gap)
        {
            return gap;
        }
        var adapter = Unit!.MediationAdapterClassName is { Length: > 0 } served ? served.StripNamespace() : "N/A";
        var text = new StringBuilder()
            .AppendValue($"{title} Loaded", Unit.IsLoaded).AppendValue("Previous ad info", $"Adapter: {adapter}");
        if (Unit.IsLoaded)
        {
            text.AppendValue($"{title} info", $"Adapter: {adapter}");
        }
        if (Unit is IBannerUnit banner)
        {
            text.AppendValue($"{title} Visible", banner.CurrentlyVisible);
        }
        return text.ToString();
    }

    protected abstract void AddControls(DebugMenuPage page);

    /// <summary>How often what has happened since the start.</summary>
    protected abstract string GetFiredEvents();

    protected virtual string GetCurrentAdUnitIds() => Ads.UnsafeInstance is null ? "Ads Instance is null" : $"""
        <b>Type:</b> {Unit?.GetType().Name}
        <b>Ad Unit ID:</b> {Unit?.AdUnitId}
        <b>Amazon Ad Unit ID:</b> {(Unit?.AmazonAdUnitId is { Length: > 0 } id ? id : NoRequests)}
        """;

    /// <param name="page">Gets one more row.</param>
    /// <param name="kind">What the counts are called.</param>
    protected void AddStats(DebugMenuPage page, string kind) => page.AddLongText("Stats", () =>
        Ads.UnsafeInstance?.Stats is not { } stats ? "" : new StringBuilder()
            .AppendValue($"{kind} Impressions", stats.GetTotalImpressionsOfAdType(adType))
            .AppendValue($"{kind} Desired Impressions", stats.GetTotalDesiredImpressionsOfAdType(adType))
            .AppendValue($"{kind} Show Ratio", stats.GetSuccessShowRatioOfAdType(adType)).ToString());

    protected void RemoveAllBans() => AdVisibilityBanManager.RemoveAllBans(adType);

    private string GetAdBans()
    {
        var bans = AdVisibilityBanManager.GetBans(adType);
        return $"{adType} bans:\n".Bold() + (bans.Count > 0 ? string.Join('\n', bans) : "No bans added");
    }
}
