using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The panels with which testers work while they play. They show where the studio's test app is installed,
/// or when the debug menu says so; before that nothing of them exists.</summary>
public sealed class MahjongDebugCanvas : Component
{
    private static readonly AppValue<MahjongDebugCanvas?> _instance = new();

    private Canvas? canvas;

    public static MahjongDebugCanvas? Get => SceneSingleton.Find(_instance);

    public bool IsShown
    {
        get => canvas is { Object.IsActive: true };
        set
        {
            if (value)
            {
                canvas ??= Game.Scenes.Build(DebugPanelTemplates.Build);
            }
            canvas?.Object.SetActive(value);
        }
    }

    protected override void OnCreated() => IsShown = DeviceApps.IsInstalled(DeviceApps.TestAppId);
}
