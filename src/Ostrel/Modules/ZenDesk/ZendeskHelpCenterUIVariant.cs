using Phone;

namespace Ostrel;

/// <summary>Lists the help pages that are for this app: the support desk serves others, too.</summary>
public sealed class ZendeskHelpCenterUIVariant : ZendeskHelpCenterUI
{
    protected override void RenderMyHelpCenter(IReadOnlyList<HelpCategory> categories)
    {
        var ids = AppDeclinationManager.AppDeclination!.faqIDs;
        foreach (var category in categories.Where(category => ids.Contains(category.id)))
        {
            foreach (var (place, section) in category.sections.Index())
            {
                sectionPrefab(place == 0 ? category.name : null, section);
            }
        }
    }
}
