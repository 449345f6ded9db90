using Ostrel.DebugSystem;

namespace Mahjong;

/// <summary>Each page of the developers' menu.</summary>
internal sealed class DebugScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States => DebugMenuSystem.PageTitles.Select(title => new ScreenState(
        $"debug-{title.ToLowerInvariant().Replace(' ', '-')}", _ => DebugMenuSystem.Instance.OpenPage(title)));
}
