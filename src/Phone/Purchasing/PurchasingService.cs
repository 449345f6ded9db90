using Engine;

namespace Phone;

/// <summary>Hears from the store, on the main thread.</summary>
public interface IPurchasingListener
{
    void OnInitialized(StoreController controller, StoreExtensions extensions);

    void OnInitializeFailed(StartFailureReason reason);

    void OnInitializeFailed(StartFailureReason reason, string message);

    /// <summary>The player has paid for this product, just now or in an earlier run of the app. True tells the store
    /// that he has got what he paid for; otherwise the next start of the app hears of it again.</summary>
    bool ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailure failure);
}

/// <summary>
/// The platform's store, in which players buy products of the app. No money is ever involved. It answers on the main
/// thread, in a later frame. What the player owns belongs to his account: see <see cref="PurchaseAccount"/>.
/// </summary>
public sealed class PurchasingService
{
    private static readonly AppValue<PurchasingService> Running = new(() => new PurchasingService());

    private PurchasingService()
    {
    }

    public static PurchasingService Instance => Running.Value;

    public StoreKind Store =>
        Device.Current.Settings.Platform == Platform.Ios ? StoreKind.AppleAppStore : StoreKind.GooglePlay;

    private static PurchasingSettings Settings => Device.Current.Settings.Purchasing;

    /// <summary>Registers the app's products and asks the store for them. The listener hears once that the store is
    /// open, or that it is not.</summary>
    public void Start(IPurchasingListener listener, IReadOnlyList<ProductDefinition> products)
    {
        Device.Current.Calls.Add(
            nameof(PurchasingService), nameof(Start), string.Join(", ", products.Select(product => product.Id)));
        if (Settings.RefusesStart || products.Any(product => string.IsNullOrEmpty(product.Id)))
        {
            throw new ServiceException("The store does not take these products");
        }
        Answer(() => Open(listener, products), Settings.StartSeconds);
    }

    /// <summary>Runs this on the main thread in a later frame, once so many real seconds have passed.</summary>
    internal static void Answer(Action work, double afterSeconds = 0) => Game.Current.Clock.CreateTimer(
        _ => work(), state: null, TimeSpan.FromSeconds(afterSeconds), Timeout.InfiniteTimeSpan);

    private static void Open(IPurchasingListener listener, IReadOnlyList<ProductDefinition> products)
    {
        if (Settings.StartFailure is { } reason)
        {
            if (Settings.FailureMessage is { Length: > 0 } message)
            {
                listener.OnInitializeFailed(reason, message);
            }
            else
            {
                listener.OnInitializeFailed(reason);
            }
            return;
        }
        var account = new PurchaseAccount();
        var catalogue = Game.Current.Assets.Get<ProductCatalogue>();
        var controller = new StoreController(
            listener, account, products.DistinctBy(product => product.Id).Select(catalogue.Describe).ToArray());
        listener.OnInitialized(controller, new StoreExtensions(controller));
        controller.DeliverUnfinished();
    }
}
