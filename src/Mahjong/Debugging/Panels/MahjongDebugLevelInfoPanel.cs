/*
 * Shows the names, tile counts and star scores of the opened level, and has buttons that grant
 * power-ups, win the level or open the debug menu. The labels are filled from DataManager when the
 * panel opens or is enabled, and when a level is opened while the panel is open. The buttons act
 * on the game's managers directly and don't refresh the labels.
 */
using Engine;
using Ostrel.DebugSystem;

namespace Mahjong;

/// <summary>Tells testers about the level in play, and helps them through it.</summary>
public sealed class MahjongDebugLevelInfoPanel : MahjongDebugPanel
{
    private const int PowerUpsGiven = 5;

    public Label levelName = null!;
    public Label levelDatabaseName = null!;
    public Label uniqueTiles = null!;
    public Label totalTiles = null!;

    /// <summary>The points that each star takes.</summary>
    public IReadOnlyList<Label> starScores = [];
    public Button addHints = null!;
    public Button addUndos = null!;
    public Button addShuffles = null!;
    public Button completeLevel = null!;
    public Button debugMenu = null!;

    public void OnLevelOpened(LevelRuntimeData level) => RefreshIfOpen();

    protected override void OnCreated()
    {
        base.OnCreated();
        addHints.Clicked = () => Give(RewardType.Hint);
        addUndos.Clicked = () => Give(RewardType.Undo);
        addShuffles.Clicked = () => Give(RewardType.Shuffle);
        completeLevel.Clicked = CompleteLevel;
        debugMenu.Clicked = DebugMenuSystem.Instance.OpenMenuWithProductionSecurity;
    }

    protected override void Refresh()
    {
        var data = DataManager.Get!;
        var opened = data.CurrentOpenedLevel;
        // Without a named level there is nothing to look up, so the labels keep their last texts.
        if (!opened.LevelInformation.NamesLevel)
        {
            return;
        }
        var level = opened.Level;
        levelName.Text = $"Level {data.GetThemeAndLevelIndexes(opened.LevelInformation).Level + 1}";
        levelDatabaseName.Text = level.Name;
        // The count already includes the difficulty, so it is split again: 12 kinds at difficulty
        // 2 read "10 +2", at -1 "13 -1", and at 0 "12 +0".
        uniqueTiles.Text = Fill(
            "unique tiles: {0}", $"{opened.uniqueTiles - opened.difficulty} {opened.difficulty:+0;-0;+0}");
        totalTiles.Text = Fill("total tiles: {0}", level.TotalSelectedTiles);
        int[] scores = [opened.oneStarScore, opened.twoStarScore, opened.threeStarsScore];
        // Zip ends with the shorter list, so fewer than three labels simply leave out the higher
        // stars.
        foreach (var (label, score) in starScores.Zip(scores))
        {
            label.Text = $"{score}";
        }
    }

    private static void Give(RewardType powerUp)
    {
        var data = DataManager.Get!;
        data.GetPlayerData().Grant([new StoreRewardInfoData(powerUp, PowerUpsGiven)]);
        data.TellOfPowerUp(powerUp);
    }

    private static void CompleteLevel()
    {
        var game = GameManager.Get!;
        if (game.IsBoardInPlay)
        {
            // The tutorial, if there is one, is skipped before the level is won beneath it.
            TutorialManager.Get?.OnSkipTutorial();
            game.CompleteLevel();
        }
    }
}
