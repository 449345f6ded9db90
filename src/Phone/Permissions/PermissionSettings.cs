namespace Phone;

public sealed class PermissionSettings
{
    /// <summary>How every question for a permission ends, without being shown; the player answers when this is left
    /// out.</summary>
    public PermissionAnswer? Answer { get; set; }
}

/// <summary>What becomes of a question for a permission.</summary>
public enum PermissionAnswer
{
    Granted,
    Denied,

    /// <summary>The phone does not ask again. Apps hear this of a question that was dismissed, too.</summary>
    DeniedForGood,

    /// <summary>The player went back without an answer.</summary>
    Dismissed,
}
