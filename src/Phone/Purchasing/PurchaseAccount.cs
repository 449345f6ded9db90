namespace Phone;

/// <summary>
/// What the player's account remembers of his purchases: all that he owns, and what the app has yet to give him. It is
/// on the disk before anybody hears of it.
/// </summary>
internal sealed class PurchaseAccount
{
    private const string FileName = "purchases";

    private readonly Record record = Device.Current.Storage.Read<Record>(FileName);

    public IReadOnlyList<Transaction> Transactions => record.Transactions;

    public Transaction? Find(StoreProduct product) =>
        record.Transactions.Find(transaction => transaction.ProductId == product.Id);

    /// <summary>The player pays. None when that cannot be kept: then he has not paid.</summary>
    public Transaction? Add(StoreProduct product)
    {
        var transaction = new Transaction { Id = Guid.NewGuid().ToString("N"), ProductId = product.Id };
        record.Transactions.Add(transaction);
        if (Store())
        {
            return transaction;
        }
        record.Transactions.Remove(transaction);
        return null;
    }

    /// <summary>The player has got what he paid for. What can be used up is forgotten then.</summary>
    public void Finish(Transaction transaction, bool isConsumable)
    {
        transaction.IsFinished = true;
        if (isConsumable)
        {
            record.Transactions.Remove(transaction);
        }
        Store();
    }

    public void Remove(Transaction transaction)
    {
        record.Transactions.Remove(transaction);
        Store();
    }

    public void Clear()
    {
        record.Transactions.Clear();
        Store();
    }

    private bool Store() => Device.Current.Storage.Write(FileName, record);

    internal sealed class Transaction
    {
        public string Id { get; init; } = "";
        public string ProductId { get; init; } = "";
        public bool IsFinished { get; set; }
    }

    private sealed class Record
    {
        public List<Transaction> Transactions { get; init; } = [];
    }
}
