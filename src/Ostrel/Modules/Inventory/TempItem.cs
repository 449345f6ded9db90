namespace Ostrel;

/// <summary>An item that the player has until a date. The same item may be there several times.</summary>
public sealed class TempItem
{
    public string ItemId = "";

    /// <summary>As <see cref="ITimeProvider.ToLong"/> writes it.</summary>
    public long ExpirationDate;

    public TempItem Clone() => (TempItem)MemberwiseClone();
}
