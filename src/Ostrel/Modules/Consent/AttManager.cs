using Engine;

namespace Ostrel;

/// <summary>The question whether the app may track the player. Android does not ask it.</summary>
public sealed class AttManager
{
    private static readonly AppValue<AttManager> Running = new(() => new AttManager());

    public static AttManager Instance => Running.Value;

    public bool IsAttAnswered { get; private set; }

    public void TryShowPopup() => IsAttAnswered = true;
}
