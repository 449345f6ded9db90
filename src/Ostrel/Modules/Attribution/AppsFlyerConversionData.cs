/*
 * Holds the attribution answer as plain fields and derives two things from it: a campaign
 * category, and the parameters for an analytics event. Both go by af_status, but they treat an
 * unfamiliar status differently: ExtractedCampaign reads the campaign name as it does for a
 * non-organic player, while ToEventParameters throws, so its caller must be ready for that.
 */
namespace Ostrel;

/// <summary>What the attribution service knows of how the player came here. The names are those of its
/// JSON.</summary>
public sealed class AppsFlyerConversionData
{
    public const string NonOrganicString = "Non-organic";
    public const string OrganicString = "Organic";

    /// <summary>Begins the part of a campaign's name that tells its category.</summary>
    public const string AppsFlyerCampaignIdentifier = "UACAT";

    public const string OrganicPropertyValue = "ORGANIC";
    public const string DefaultPropertyValue = "DEFAULT";

    /// <summary>
    /// ExtractedCampaign cuts the campaign at these and takes the first piece that begins with the
    /// identifier: "Spring-UACATpuzzle.v2" gives "puzzle". An underscore does not cut, and a name
    /// without such a piece gives DEFAULT.
    /// </summary>
    private static readonly char[] Separators = ['-', '.', ' '];

    public string adgroup = "";
    public string campaign = "";
    public string media_source = "";
    public string retargeting_conversion_type = "";
    public string adset_id = "";
    public string campaign_id = "";
    public string iscache = "";
    public string install_time = "";
    public bool is_first_launch;
    public string adgroup_id = "";
    public string af_sub5l = "";
    public string click_time = "";
    public string agency = "";
    public string cost_cents_USD = "";
    public string advertising_id = "";
    public string adset = "";
    public string af_sub3 = "";
    public string af_siteid = "";
    public string http_referrer = "";
    public string orig_cost = "";
    public string af_sub4 = "";
    public string af_cpi = "";
    public string af_sub1 = "";
    public string af_click_lookback = "";
    public string af_sub2 = "";
    public string af_status = "";
    public string af_keywords = "";

    /// <summary>The category of the campaign that brought the player.</summary>
    public string ExtractedCampaign => af_status == OrganicString
        ? OrganicPropertyValue
        : campaign.Split(Separators)
            .FirstOrDefault(piece => piece.StartsWith(AppsFlyerCampaignIdentifier, StringComparison.Ordinal))
            ?.Replace(AppsFlyerCampaignIdentifier, "") ?? DefaultPropertyValue;

    /// <summary>Describes the player's way here for the analytics.</summary>
    public Dictionary<string, string> ToEventParameters(out string sourceId, out string campaignName)
    {
        (string Name, string Value)[] parameters;
        switch (af_status)
        {
            case NonOrganicString:
                (sourceId, campaignName) = (media_source, campaign);
                // Without a source the whole list is empty, even if a campaign is named, though
                // campaignName is still handed out.
                parameters = sourceId == "" ? [] :
                [
                    ("media_source", media_source), ("campaign", campaign), ("adset", adset_id),
                    ("site_id", af_siteid), ("keywords", af_keywords),
                ];
                break;
            case OrganicString:
                (sourceId, campaignName) = (OrganicString, "default");
                parameters = [("media_source", OrganicString), ("keywords", af_keywords)];
                break;
            default:
                throw new InvalidOperationException($"Don't know what to do with af_status of `{af_status}`");
        }
        // Empty values are left out: an organic player without keywords yields media_source alone.
        // The names differ within each list, so ToDictionary meets no duplicate key.
        return parameters.Where(parameter => parameter.Value != "").ToDictionary();
    }
}
