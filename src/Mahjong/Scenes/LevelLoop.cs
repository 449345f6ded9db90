using Engine;

namespace Mahjong;

/// <summary>Lets the player tap in the very first level, while nobody leads through it.</summary>
public sealed class LevelLoop : Component
{
    protected override void OnCreated()
    {
        var events = MahjongEventsManager.Get!;
        events.onLevelOpened.Listen(_ => events.OnEnableInput(this), this);
    }
}
