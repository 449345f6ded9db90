using Engine;
using Kit;

namespace Phone;

/// <summary>Asks the player whether he wants to buy a product, and says that no money is involved.</summary>
public sealed class PurchaseDialog : PhoneSheet
{
    private Action<bool>? answer;

    internal PurchaseDialog(StoreProduct product, Action<bool> answer) => (Product, this.answer) = (product, answer);

    public StoreProduct Product { get; }

    public void Buy() => Answer(wantsIt: true);

    /// <summary>A player who closes it buys nothing.</summary>
    public override void Close() => Answer(wantsIt: false);

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        var panel = PhonePanel.AddSheet(display, safeArea);
        panel.AddPlate("ma_phone_buy_title", "ma_phone_buy_note");
        panel.AddProduct(Product.Picture, Product.Title, Product.Description, Product.PriceText);
        panel.Rows.AddButton(Words.Get("ma_phone_buy"), Buy, "jade");
        panel.Rows.AddButton(Words.Get("hv_button_cancel"), Close);
    }

    private void Answer(bool wantsIt)
    {
        base.Close();
        var told = answer;
        answer = null;
        told?.Invoke(wantsIt);
    }
}
