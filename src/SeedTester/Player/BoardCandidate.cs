namespace SeedTester;

/// <summary>What a player sees of one face in a turn.</summary>
public sealed class BoardCandidate(int onBottom)
{
    /// <summary>Each tile once.</summary>
    public readonly List<int> tilesChecked = [];

    /// <summary>In the bar, when the turn began.</summary>
    public readonly int onBottom = onBottom;

    /// <summary>Free, and lying on something.</summary>
    public int onAvailable;

    /// <summary>Visible below a free tile.</summary>
    public int onLayerDown;

    public bool AddToAvailable(int uniqueId) => Add(uniqueId, ref onAvailable);

    public bool AddToLayerDown(int uniqueId) => Add(uniqueId, ref onLayerDown);

    private bool Add(int uniqueId, ref int count)
    {
        if (tilesChecked.Contains(uniqueId))
        {
            return false;
        }
        tilesChecked.Add(uniqueId);
        count++;
        return true;
    }
}
