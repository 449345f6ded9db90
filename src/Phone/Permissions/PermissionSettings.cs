namespace Phone;

public sealed class PermissionSettings
{
    /// <summary>How every question for a permission ends, without being shown; the player answers when this is left
    /// out.</summary>
    public PermissionAnswer? Answer { get; set; }
}
