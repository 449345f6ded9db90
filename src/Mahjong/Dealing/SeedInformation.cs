namespace Mahjong;

/// <summary>A deal: its seed and how many tile kinds it has; -1 for none.</summary>
public sealed class SeedInformation
{
    public int seedId = -1;
    public int uniqueTiles = -1;

    public SeedInformation()
    {
    }

    public SeedInformation(int uniqueTiles, int seedId)
    {
        this.uniqueTiles = uniqueTiles;
        this.seedId = seedId;
    }

    internal bool IsSet => seedId != -1 && uniqueTiles != -1;

    public override string ToString() => $"{seedId}/{uniqueTiles}";
}
