namespace Ostrel;

/// <summary>A reason not to show ads. Two bans with the same reason are two bans: whoever adds one keeps it, to remove
/// it.</summary>
public sealed class AdVisibilityBan(string banReason)
{
    public string BanReason => banReason;

    public override string ToString() => $"Ban: {banReason}";
}
