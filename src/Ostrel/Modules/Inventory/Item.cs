namespace Ostrel;

/// <summary>So many of an item.</summary>
public sealed class Item
{
    public string ItemId = "";
    public int Count;

    public Item Clone() => (Item)MemberwiseClone();
}
