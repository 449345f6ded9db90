namespace Phone;

/// <summary>What the store can do beyond selling.</summary>
public sealed class StoreExtensions
{
    private readonly StoreController controller;

    internal StoreExtensions(StoreController controller) => this.controller = controller;

    /// <summary>Why the last purchase failed; none before the first failure.</summary>
    public PurchaseFailureReason? LastErrorCode => controller.LastErrorCode;

    /// <summary>What the store has said about it, if anything.</summary>
    public PurchaseFailure? LastPurchaseFailure => controller.LastFailure;

    /// <summary>Google Play tells the listener again of all that the player owns, and then whether that has worked and,
    /// if not, why.</summary>
    public void RestoreTransactions(Action<bool, string> completed) => controller.Restore(completed);
}
