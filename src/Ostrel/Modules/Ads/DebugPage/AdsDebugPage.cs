/*
 * Builds the debug page for advertising from five helpers: one for general matters and one for
 * each kind of advertisement. A press on a section button runs PopulateAndRecreateButtons, which
 * clears the page and adds all rows again with that section at the end. The field shown remembers
 * the choice, and MakeRoom reads it to switch the placeholder for the card on or off. The helpers
 * reach the running mediation through the static Mediation and Gap, which are evaluated anew at
 * each read.
 */
using Engine;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Shows what advertising does and drives it by hand: the state of all kinds, and below it one section of the
/// tester's choice.</summary>
[DebugPageTabColor(229, 177, 255)]
public sealed class AdsDebugPage : DebugMenuPage
{
    private readonly GeneralAdsDebugPageData general = new();
    private readonly MrecAdDebugPageDebugData mrec = new();
    private readonly AAdsDebugPageData[] kinds;
    private string shown = "";
    private SceneObject? roomForCard;

    public AdsDebugPage() => kinds =
        [new FooterAdDebugPageData(), mrec, new InterstitialAdDebugPageData(), new RewardedAdDebugPageData()];

    public override string PageTitle => "Ads";

    public override bool ShowsAds => true;

    internal static IMediation? Mediation => Ads.UnsafeInstance?.Mediation;

    /// <summary>Why there is nothing to tell; none when there is a mediation.</summary>
    internal static string? Gap => Ads.UnsafeInstance is null ? "STATUS: Ads module not instantiated"
        : Mediation is null ? "STATUS: Mediation not initialized"
        : null;

    internal static void OpenAdDebugger() => Mediation?.OpenAdDebugger();

    protected override void OnEnabled()
    {
        // Fetched before the base call, because MakeRoom does nothing while this is null.
        roomForCard = MenuSystem.MrecPlaceholder.Object;
        base.OnEnabled();
        // Brings the placeholder back in line with the remembered section, since OnDisabled
        // switched it off whatever was chosen.
        MakeRoom();
    }

    protected override void OnDisabled() => roomForCard?.SetActive(false);

    protected override void AddRows() => PopulateAndRecreateButtons(general.Name, general.PopulatePage);

    private void PopulateAndRecreateButtons(string chosen, Action<DebugMenuPage> populatePage)
    {
        // Must be set before MakeRoom, which compares it with the name of the mrec section.
        shown = chosen;
        MakeRoom();
        ClearPage();
        AddButton("Open Ad Inspector", OpenAdDebugger);
        AddSection("Show General Ads Data", general.Name, general.PopulatePage);
        foreach (var kind in kinds)
        {
            AddSection($"Show {kind.Name} Data", kind.Name, kind.PopulatePage, shouldBeGrouped: true);
        }
        foreach (var kind in kinds)
        {
            // Passes the method and not its text, so the row can ask for the state again later.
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

    /// <summary>The card would cover the rows about it.</summary>
    private void MakeRoom() => roomForCard?.SetActive(shown == mrec.Name);
}
