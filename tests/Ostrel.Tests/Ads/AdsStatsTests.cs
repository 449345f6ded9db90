/*
 * Checks how wanted and shown advertisements and their revenue are counted, stored and taken over
 * from older files. The game's start creates a new AdsStats that registers for events, so what it
 * reports after a restart has come from storage. The tests emit events or write files, restart,
 * and read the totals again. The last test covers the separate migration of stored texts to
 * numbers.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

public class AdsStatsTests
{
    /// <summary>
    /// Set by the start delegate in Launch and replaced at a restart, so it must not be read before
    /// Launch or kept in a local variable across restarts.
    /// </summary>
    private AdsStats stats = null!;

    private TestGame Launch() => new(() => stats = new AdsStats(shouldRegisterEvents: true), OstrelStart.Hooks);

    [Fact]
    public void What_was_wanted_shown_and_paid_adds_up_over_launches()
    {
        using var game = Launch();
        // With nothing wanted the ratios are 0, not the result of a division by zero.
        Assert.Equal((0, 0, 0), (stats.CumulativeLtv, stats.GetSuccessShowRatioOfAllAds(),
            stats.GetSuccessShowRatioOfAdType(HVAdType.Interstitial)));
        for (var i = 0; i < 4; i++)
        {
            EventManager.Instance.EmitDesiredImpressionInterstitial();
        }
        EventManager.Instance.EmitImpressionInterstitial();
        EventManager.Instance.EmitImpressionInterstitial();
        EventManager.Instance.EmitAdPaidEvent(HVAdType.Banner, 1500, "EUR", "");
        game.Restart();
        EventManager.Instance.EmitImpressionInterstitial();
        // Four were wanted, two shown before the restart and one after it: 3 / 4 = 0.75.
        Assert.Equal((1500, 0.75f, 0.75f), (stats.CumulativeLtv, stats.GetSuccessShowRatioOfAllAds(),
            stats.GetSuccessShowRatioOfAdType(HVAdType.Interstitial)));
        Assert.Equal(
            """{"Interstitial":4,"MediumRect":0,"RewardedVideo":0}""",
            DataCache.LoadString(AdsStats.DesiredImpressionsPrefs));
        // Adding this to 1500 would overflow a long, so the total has to stay as it was.
        EventManager.Instance.EmitAdPaidEvent(HVAdType.Banner, long.MaxValue, "EUR", "");
        Assert.Equal(1500, stats.CumulativeLtv);
        stats.ResetShowRatioOfAdType(HVAdType.Interstitial);
        game.Restart();
        Assert.Equal(0, stats.GetDesiredImpressionOfAllAds() + stats.GetImpressionsOfAllAds());
    }

    [Fact]
    public void Counts_of_earlier_versions_are_stored_anew_before_their_files_go()
    {
        using var game = Launch();
        // Keys and values are parallel lists: kind 0 was wanted 5 times and kind 1 twice, 7 in
        // all.
        File.WriteAllText(AdsStats.DesiredImpressionsPath, """{ "keys": [0, 1], "values": [5, 2] }""");
        // An empty file counts as no impressions and does not disturb the other file.
        File.WriteAllText(AdsStats.ImpressionsPath, "");
        // A folder under this name keeps the preferences from being written. The old file must
        // then remain, since it holds the only stored copy.
        var obstacle = Directory.CreateDirectory(Path.Combine(game.DataFolder, "preferences.json.new"));
        _ = game.Errors;
        game.Restart();
        Assert.Equal(7, stats.GetDesiredImpressionOfAllAds());
        Assert.True(File.Exists(AdsStats.DesiredImpressionsPath));
        Assert.NotEmpty(game.Errors);

        obstacle.Delete();
        game.Restart();
        Assert.Equal((5, 2, 0), (stats.GetTotalDesiredImpressionsOfAdType(HVAdType.Interstitial),
            stats.GetTotalDesiredImpressionsOfAdType(HVAdType.RewardedVideo), stats.GetImpressionsOfAllAds()));
        Assert.False(File.Exists(AdsStats.DesiredImpressionsPath) || File.Exists(AdsStats.ImpressionsPath));
        // Starting on a copy of the disk proves that the counts were written there, as the old
        // files are already gone.
        game.RestartOn(game.CopyDisk());
        Assert.Equal(7, stats.GetDesiredImpressionOfAllAds());
    }

    [Fact]
    public void Damaged_counts_are_set_aside_and_stop_no_others()
    {
        using var game = Launch();
        stats.RegisterImpressionOfAdType(HVAdType.Interstitial);
        // One key for two values is damage, as is the list stored below where an object belongs.
        // Each gives one error, and the impression registered above still counts.
        File.WriteAllText(AdsStats.ImpressionsPath, """{ "keys": [0], "values": [5, 2] }""");
        DataCache.SaveString(AdsStats.DesiredImpressionsPrefs, "[1]");
        game.Restart();
        Assert.Equal(2, game.Errors.Count);
        Assert.Equal((0, 1), (stats.GetDesiredImpressionOfAllAds(), stats.GetImpressionsOfAllAds()));
        Assert.True(File.Exists(AdsStats.ImpressionsPath + ".damaged"));
    }

    [Fact]
    public void Numbers_that_were_stored_as_texts_become_numbers()
    {
        using var game = new TestGame();
        Game.Current.Preferences.SetText("targeted_ads", "1");
        Game.Current.Preferences.SetText("consent3_terms", "yes");
        DataCacheIntMigrator.MigrateData();
        Assert.Equal(
            (1, "yes"), (DataCache.GetInt("targeted_ads"), Game.Current.Preferences.GetText("consent3_terms")));
        // The migration runs only once, so a text stored afterwards stays a text.
        Game.Current.Preferences.SetText("targeted_ads", "0");
        DataCacheIntMigrator.MigrateData();
        Assert.Equal("0", Game.Current.Preferences.GetText("targeted_ads"));
    }
}
