using Engine;

namespace Ostrel;

/// <summary>Spaces out the offers of one version.</summary>
/// <param name="preferences">Hold how many there were.</param>
/// <param name="daysToShow">The days between them.</param>
public sealed class InAppUpdateStrategy(Preferences preferences, int[] daysToShow)
{
    private const string AlreadyUsedIndex = "InAppUpdates-UsedIndex";
    private const string SurplusDaysAfterPopupShown = "InAppUpdates-SurplusDays";
    private const int None = -1;

    /// <summary>Returns whether it is time for an offer, and counts it then. A player who gets one late waits as long
    /// for the next one as others.</summary>
    public bool TryShowPopup(int daysSinceDetection)
    {
        var used = preferences.GetInt(AlreadyUsedIndex);
        var late = preferences.GetInt(SurplusDaysAfterPopupShown);
        // A last offer that lies in the future doesn't count: the clock was set back.
        var surplus = late <= daysSinceDetection ? late : 0;
        var days = 0L;
        for (var i = 0; i < daysToShow.Length; i++)
        {
            days += daysToShow[i];
            if (i > used && daysSinceDetection >= days + surplus)
            {
                preferences.SetInt(SurplusDaysAfterPopupShown, (int)(daysSinceDetection - days));
                preferences.SetInt(AlreadyUsedIndex, used + 1);
                return true;
            }
        }
        return false;
    }

    public void SetupData()
    {
        if (!preferences.Has(AlreadyUsedIndex))
        {
            preferences.SetInt(AlreadyUsedIndex, None);
        }
        if (!preferences.Has(SurplusDaysAfterPopupShown))
        {
            preferences.SetInt(SurplusDaysAfterPopupShown, 0);
        }
    }

    public void DeleteData()
    {
        preferences.Delete(AlreadyUsedIndex);
        preferences.Delete(SurplusDaysAfterPopupShown);
    }
}
