using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>Shows testers how the difficulty has followed them: a column for each of the last levels that count,
/// and one for that in play, with a lamp as high as its difficulty. A tap on a lamp tells how much help the level
/// took.</summary>
public sealed class MahjongDebugAdaptiveGameplay : MahjongDebugPanel
{
    /// <summary>More lines above or below 0, or more columns, would not fit.</summary>
    private const int MostLines = 4;
    private const int MostColumns = 7;

    private const float ChartHeight = 128;
    private const float GreatestPitch = 32;

    private static readonly Color Magenta = new(1, 0, 1);
    private static readonly Color Cyan = new(0, 1, 1);

    public Label adaptiveEnabled = null!;

    /// <summary>Holds what is drawn anew each time, from the top left corner of its highest line on.</summary>
    public UiRect chart = null!;
    public Button infoPopup = null!;
    public Label infoText = null!;

    protected override bool OpensAtOnce => true;

    public void OnLevelOpened(LevelRuntimeData level) => RefreshIfOpen();

    protected override void OnCreated()
    {
        base.OnCreated();
        infoPopup.Clicked = () => infoPopup.Object.SetActive(false);
    }

    protected override void Refresh()
    {
        var adaptive = DataManager.Get!.adaptiveGameplayData;
        adaptiveEnabled.Text = adaptive.AdaptiveEnabled ? "Enabled" : "Disabled";
        infoPopup.Object.SetActive(false);
        foreach (var drawn in chart.Object.Children.ToArray())
        {
            drawn.Destroy();
        }
        var highest = Math.Min(adaptive.config.MaxNoOfTilesToIncrease, MostLines);
        var lowest = -Math.Min(adaptive.config.MaxNoOfTilesToDecrease, MostLines);
        var pitch = MathF.Min(GreatestPitch, ChartHeight / Math.Max(1, highest - lowest));
        for (var difficulty = highest; difficulty >= lowest; difficulty--)
        {
            AddLine(difficulty, HeightOf(difficulty));
        }
        var former = adaptive.LevelStates.TakeLast(MostColumns - 1).ToArray();
        foreach (var (column, state) in former.Index())
        {
            AddColumn(column, state, HeightOf(state.Difficulty), Magenta, () => state);
        }
        var current = CreateCurrentState();
        AddColumn(former.Length, current, HeightOf(current.Difficulty), Cyan, CreateCurrentState);

        float HeightOf(int difficulty) => (Math.Clamp(difficulty, lowest, highest) - highest) * pitch;
    }

    private static AdaptiveLevelState CreateCurrentState()
    {
        var data = DataManager.Get!;
        var level = data.GetCurrentLevelData();
        return data.adaptiveGameplayData.CurrentLevelState(
            level, data.CurrentOpenedLevel, isReplay: level.isComplete && data.Mode != PlayMode.Endless);
    }

    private void AddLine(int difficulty, float y)
    {
        chart.AddLabel($"{difficulty}", DebugPanelTemplates.Text, Anchor.TopLeft, 20, y, 40, 32);
        chart.AddPart("separator", Anchor.TopLeft, 260, y, 400);
    }

    /// <param name="read">Tells how the level stands at the moment of a tap.</param>
    private void AddColumn(int column, AdaptiveLevelState state, float y, Color color, Func<AdaptiveLevelState> read)
    {
        const float firstColumn = 128;
        const float pitch = 46;
        const float headHeight = 36;
        var x = firstColumn + column * pitch;
        chart.AddLabel($"{state.GlobalLevelIndex}", DebugPanelTemplates.Text, Anchor.TopLeft, x, headHeight, pitch, 32);
        var place = chart.Add("Level", Anchor.TopLeft, x, y, pitch, pitch);
        place.Object.Add<Image>(image => image.Color = Color.Clear);
        place.Object.Add<Button>().Clicked = () => ShowStateInfo(read(), place);
        place.AddLamp(Anchor.Center, 0, 0).Color = color;
    }

    private void ShowStateInfo(AdaptiveLevelState state, UiRect lamp)
    {
        infoText.Text = $"""
            {Fill("Revives: {0}", state.RevivesUsed)}
            {Fill("Restarts: {0}", state.RestartsUsed)}
            {Fill("PowerUps: {0}", state.PowerUpsUsed)}
            """;
        // It lies below the lamp's number, as far as it then stays on the panel.
        var popup = infoPopup.Object.Rect!;
        var room = (popup.Object.Parent!.Rect!.Size - popup.Size) / 2;
        popup.Object.Position = lamp.Object.Position;
        popup.AnchoredPosition = new Vector2(Math.Clamp(popup.AnchoredPosition.X, -room.X, room.X), -room.Y);
        popup.Object.SetActive(true);
    }
}
