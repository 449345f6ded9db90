namespace Ostrel;

/// <summary>A grant as the studio describes it.</summary>
public sealed class ItemConfig
{
    /// <summary>Nobody means to grant more than this: it is a slip.</summary>
    public const int MostAtOnce = 1_000_000;

    public string ItemId = "";

    public int Count = 1;

    /// <summary>Above 0 the item lasts so long, and its count means nothing.</summary>
    public int Seconds;

    /// <summary>Whether the time is added to what the player has of the item.</summary>
    public bool ExpandTime = true;

    public ItemConfig Clone() => (ItemConfig)MemberwiseClone();
}
