using Engine;

namespace Ostrel;

/// <summary>Gives the <see cref="ThreadManager"/> its turn in every frame and carries its routines.</summary>
public sealed class ThreadManagerComponent : Component
{
    public event Action? OnUpdate;

    protected override void OnFrame() => OnUpdate?.Invoke();
}
