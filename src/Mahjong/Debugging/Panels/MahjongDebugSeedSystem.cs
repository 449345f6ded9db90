/*
 * Shows the seed, tile kinds and restarts behind the current deal, and lets a tester switch the
 * seed system or restart with a seed and tile count of their own. What is typed goes into the
 * shared SeedSystem, whose override switches make the next deal use it. Refresh reads everything
 * back from DataManager, so the panel keeps no state of its own besides its controls.
 */
using System.Globalization;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Tells testers from which seed the level was dealt, and deals another one for them.</summary>
public sealed class MahjongDebugSeedSystem : MahjongDebugPanel
{
    public Label enabledTMP = null!;
    public Label seedTMP = null!;
    public Label uniqueTilesTMP = null!;
    public Label curRestartsTMP = null!;
    public Label restartsTMP = null!;
    public Label badgeTMP = null!;
    public Toggle enableDisableToggle = null!;
    public Toggle enableOnCompletedLevelsToggle = null!;
    public TextField seedOverride = null!;
    public TextField tilesOverride = null!;
    public Button restart = null!;
    public Button resetCurrentRestarts = null!;

    private static SeedSystem Seeds => DataManager.Get!.seedSystem;

    protected override bool OpensAtOnce => true;

    /// <summary>The board is dealt after this, within the same frame.</summary>
    public void OnSeedSet(LevelSeedDistribution? seeds) => Game.Post(RefreshIfOpen);

    protected override void OnCreated()
    {
        base.OnCreated();
        enableDisableToggle.Changed = SwitchSeedSystem;
        enableOnCompletedLevelsToggle.Changed = isOn => Seeds.EnabledOnAlreadyCompletedLevels = isOn;
        restart.Clicked = Restart;
        resetCurrentRestarts.Clicked = ResetRestarts;
    }

    protected override void Refresh()
    {
        var opened = DataManager.Get!.CurrentOpenedLevel;
        // Stays null when no level is named or the level has no chosen seeds; the restarts are
        // then blank and the badge is a dash.
        var seeds = opened.LevelInformation.NamesLevel ? opened.Level.seedDistribution : null;
        enableDisableToggle.IsOn = Seeds.SeedSystemEnabled;
        enabledTMP.Text = Seeds.SeedSystemEnabled ? "Enabled" : "Disabled";
        seedTMP.Text = Fill("Seed: {0}", Seeds.currentSeed);
        uniqueTilesTMP.Text = Fill("Unique Tiles: {0}", opened.uniqueTiles);
        curRestartsTMP.Text = Fill("Cur Restarts: {0}", opened.restartsForSeedSystem);
        restartsTMP.Text = Fill("Restarts: {0}", seeds?.tries);
        badgeTMP.Text = Fill("Badge: <size=24>{0}</size>", string.IsNullOrEmpty(seeds?.badge) ? "-" : seeds.badge);
    }

    /// <summary>Reads what a tester has typed: nothing, or a whole number within these limits.</summary>
    private static bool TryRead(TextField field, int least, int most, out int? number)
    {
        number = null;
        if (field.Text.Length == 0)
        {
            return true;
        }
        // Signs and surrounding spaces are accepted. Text of spaces alone, or a number too large
        // for an int, fails here like any other wrong input.
        if (int.TryParse(field.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var typed)
            && typed >= least && typed <= most)
        {
            number = typed;
            return true;
        }
        Debug.LogWarning($"No level can be dealt with \"{field.Text}\", only with a number from {least} to {most}");
        return false;
    }

    private void SwitchSeedSystem(bool isOn)
    {
        // Changes the present config object, so the choice is lost once loading or the remote
        // config puts another in its place.
        Seeds.config.Enabled = isOn;
        // Switching off also clears this toggle; switching on leaves it as it was.
        enableOnCompletedLevelsToggle.IsOn &= isOn;
        Refresh();
    }

    private void Restart()
    {
        var game = GameManager.Get!;
        // Both fields are read before anything is written, so one bad entry leaves the seed system
        // and the board untouched.
        if (!game.IsBoardInPlay || !TryRead(seedOverride, int.MinValue, int.MaxValue, out var seed)
            || !TryRead(tilesOverride, 1, game.CountPossibleKinds(), out var tiles))
        {
            return;
        }
        // An empty field turns its override off. Seed "42" with no tile count deals seed 42 with
        // the level's own count. A tile count alone still repeats the current seed, since
        // SeedSystem draws no new one while either override is on.
        Seeds.OverrideSeed = seed is not null;
        Seeds.OverrideTiles = tiles is not null;
        Seeds.currentSeed = seed ?? Seeds.currentSeed;
        Seeds.currentUniqueTiles = tiles ?? Seeds.currentUniqueTiles;
        game.RestartLevel();
    }

    private void ResetRestarts()
    {
        DataManager.Get!.CurrentOpenedLevel.restartsForSeedSystem = -1;
        Refresh();
    }
}
