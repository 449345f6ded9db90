/*
 * Shows the sheet that follows a purchase. StoreController calls Thank once the payment is stored
 * and Explain when a purchase fails; the listener is told by the controller, in a later frame. The
 * nullable reason steers everything here: without one the sheet thanks the player, has no button
 * and is closed by a timer, with one it explains and waits for OK.
 */
using Engine;
using Kit;

namespace Phone;

/// <summary>Tells the player that he has paid, or why he has not. The app has its answer already.</summary>
public sealed class PurchaseNotice : PhoneSheet
{
    /// <summary>Good news leaves by itself.</summary>
    private const double SecondsOfThanks = 2;

    private readonly StoreProduct product;

    private PurchaseNotice(StoreProduct product, PurchaseFailureReason? failure) =>
        (this.product, Failure) = (product, failure);

    /// <summary>Why nothing was bought; none when the payment was received.</summary>
    public PurchaseFailureReason? Failure { get; }

    /// <summary>
    /// SignatureInvalid and Unknown share the general text at the end. UserCancelled would get it
    /// too, but Explain shows no notice for it.
    /// </summary>
    private string MessageKey => Failure switch
    {
        null => "ma_phone_buy_paid",
        PurchaseFailureReason.PurchasingUnavailable => "ma_phone_buy_offline",
        PurchaseFailureReason.ExistingPurchasePending => "ma_phone_buy_pending",
        PurchaseFailureReason.ProductUnavailable => "ma_phone_buy_unavailable",
        PurchaseFailureReason.PaymentDeclined => "ma_phone_buy_declined",
        PurchaseFailureReason.DuplicateTransaction => "ma_phone_buy_owned",
        _ => "ma_phone_buy_failed",
    };

    internal static void Thank(StoreProduct product)
    {
        var notice = new PurchaseNotice(product, failure: null);
        Device.Current.Screen.Show(notice);
        // The timer is needed because Draw gives a notice of thanks no button.
        PurchasingService.Answer(notice.Close, SecondsOfThanks);
    }

    /// <summary>A player who has cancelled knows why.</summary>
    internal static void Explain(StoreProduct product, PurchaseFailureReason failure)
    {
        if (failure != PurchaseFailureReason.UserCancelled)
        {
            Device.Current.Screen.Show(new PurchaseNotice(product, failure));
        }
    }

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        var panel = PhonePanel.AddSheet(display, safeArea);
        panel.AddPlate("ma_phone_buy_title", "ma_phone_buy_note");
        // A product that the store does not offer has no title, price or picture, so only the
        // message is drawn for it.
        if (product.IsAvailable)
        {
            panel.AddProduct(product.Picture, product.Title, product.Description, product.PriceText);
        }
        panel.AddMessage(Words.Get(MessageKey));
        if (Failure is not null)
        {
            panel.AddButtons((Words.Get("ok"), Close));
        }
    }
}
