namespace Mahjong;

/// <summary>A sub-panel that only has a title, for developers who try how sub-panels work.</summary>
public sealed class DummySettingsSubPanel : SettingsSubPanel
{
    protected override string TitleKey => "Dummy";

    protected override void Setup()
    {
    }
}
