using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>Whatever the moment at which the game is killed, who has paid gets his pack once.</summary>
public sealed class KilledPurchaseTests
{
    private const string PowerUps = "power-ups";

    private readonly List<(string Moment, string Data, int Packs)> kills = [];

    private static Preferences Preferences => Game.Current.Preferences;

    [Fact]
    public void Who_has_paid_gets_his_pack_once()
    {
        using var game = new Shop().Open();
        void Kill(string moment, int packs) => kills.Add((moment, game.Game.CopyDisk(), packs));

        // Hears of it between the log and the inventory.
        EventManager.Instance.OnProductPurchased += _ =>
        {
            Preferences.Flush();
            Kill("logged", 1);
        };
        Shop.Market.OnPurchasedProductSuccess += _ => Kill("before the power-ups", 1);
        OpenScreen();
        Shop.Market.OnPurchasedProductSuccess += _ => Kill("behind the power-ups", 1);

        Shop.Store.Purchase(Shop.Pack);
        game.Game.Frame();
        Kill("the dialog is open", 0);
        ((PurchaseDialog)Device.Current.Screen.Top!).Buy();
        Kill("paid", 1);
        game.Game.RunUntil(() => !Shop.Market.IsPurchaseInProgress);
        Kill("done", 1);
        // Between those two the game has written everything, and the store has yet to hear of it.
        Kill("given, but not confirmed", 1);
        File.Copy(
            Path.Combine(kills[^3].Data, "phone", "purchases.json"),
            Path.Combine(kills[^1].Data, "phone", "purchases.json"), overwrite: true);
        game.Game.Close();

        Assert.Equal(7, kills.Count);
        Assert.All(kills, kill => GoOn(kill.Data, kill.Packs));
    }

    /// <param name="data">What the killed game has left.</param>
    /// <param name="packs">How many the player has paid for.</param>
    private static void GoOn(string data, int packs)
    {
        using var game = new Shop(dataFolder: data).Open();
        game.Game.Run(0.2);
        // This time before the screen can give anything.
        game.Game.KillAndRestart();
        game.Open();
        OpenScreen();
        AssertGiven(packs);
        game.Game.Restart();
        game.Open();
        OpenScreen();
        game.Game.Run(0.2);
        AssertGiven(packs);
    }

    /// <summary>As the game's store does it, which is not there from the start.</summary>
    private static void OpenScreen()
    {
        Shop.Market.OnPurchasedProductSuccess += Give;
        Shop.Log.WaitingPurchases.ForEach(Give);

        static void Give(Purchase purchase) => Shop.Log.GiveOnce(purchase, () =>
        {
            Preferences.SetInt(PowerUps, Preferences.GetInt(PowerUps) + 1);
            Preferences.Flush();
        });
    }

    private static void AssertGiven(int packs) => Assert.Equal(
        (packs, 35 * packs, packs),
        (Preferences.GetInt(PowerUps), Shop.Inventory.GetItemsCount("undo"),
            Shop.Log.LifetimePurchases.Count));
}
