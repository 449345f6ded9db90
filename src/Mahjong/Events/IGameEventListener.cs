namespace Mahjong;

public interface IGameEventListener<in T>
{
    /// <summary>How the log calls this listener.</summary>
    string Name { get; }

    void RaiseEvent(T item);
}
