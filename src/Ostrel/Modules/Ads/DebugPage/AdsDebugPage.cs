using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Shows what advertising does and drives it by hand: the state of all kinds, and below it one section of the
/// tester's choice.</summary>
[DebugPageTabColor(229, 177, 255)]
public sealed class AdsDebugPage : DebugMenuPage
{
    private readonly GeneralAdsDebugPageData general = new();
    private readonly AAdsDebugPageData[] kinds =
    [
        new FooterAdDebugPageData(), new MrecAdDebugPageDebugData(), new InterstitialAdDebugPageData(),
        new RewardedAdDebugPageData(),
    ];

    public override string PageTitle => "Ads";

    internal static IMediation? Mediation => Ads.UnsafeInstance?.Mediation;

    /// <summary>Why there is nothing to tell; none when there is a mediation.</summary>
    internal static string? Gap => Ads.UnsafeInstance is null ? "STATUS: Ads module not instantiated"
        : Mediation is null ? "STATUS: Mediation not initialized"
        : null;

    internal static void OpenAdDebugger() => Mediation?.OpenAdDebugger();

    protected override void AddRows() => PopulateAndRecreateButtons(general.Name, general.PopulatePage);

    private void PopulateAndRecreateButtons(string chosen, Action<DebugMenuPage> populatePage)
    {
        ClearPage();
        AddButton("Open Ad Inspector", OpenAdDebugger);
        AddSection("Show General Ads Data", general.Name, general.PopulatePage);
        foreach (var kind in kinds)
        {
            AddSection($"Show {kind.Name} Data", kind.Name, kind.PopulatePage, shouldBeGrouped: true);
        }
        foreach (var kind in kinds)
        {
            AddLongText("", kind.GetInfo);
        }
        Rows.AddHeading($"Showing Data For: {chosen}");
        populatePage(this);

        void AddSection(string text, string name, Action<DebugMenuPage> populate, bool shouldBeGrouped = false)
        {
            var button = AddButton(text, () => PopulateAndRecreateButtons(name, populate), shouldBeGrouped);
            if (name == chosen)
            {
                button.IsChosen = true;
            }
        }
    }
}
