using System.Globalization;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>A row with a slider, which moves in the steps of its entry.</summary>
public sealed class SettingsIntegerSliderGO : SettingsValueEntryGO<int>
{
    public Label txtValue = null!;
    public Slider slider = null!;

    private SettingsIntegerEntry Number => (SettingsIntegerEntry)Entry;

    protected override void AddControls(Row row) => (slider, txtValue) = (row.AddSlider(), row.AddValue(100));

    protected override void RefreshValue()
    {
        var value = ValueEntry.LoadValue();
        // New limits may move the slider, and that is no choice of the player.
        slider.Changed = null;
        slider.IsWhole = true;
        (slider.Min, slider.Max) = (0, CountSteps(Number.maxValue));
        slider.Changed = _ =>
        {
            UpdateText();
            Save();
        };
        slider.Value = CountSteps(value);
        UpdateText();
    }

    protected override int GetCurrentValue() => Number.minValue + Number.step * (int)slider.Value;

    private int CountSteps(int value) => Number.step == 0 ? 0 : (value - Number.minValue) / Number.step;

    private void UpdateText() => txtValue.Text = GetCurrentValue().ToString(CultureInfo.InvariantCulture);
}
