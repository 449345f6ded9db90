/*
 * Builds a debug page on the running VipStatus. Flags, factor and status are passed as functions
 * that read the module when called, whereas the bonus items and the subscription ids are read
 * once, while the page is built. After a purchase or a new configuration those lists are therefore
 * renewed only by building the page again.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Shows what the player's subscriptions give him, and sells them.</summary>
public sealed class VipStatusDebugMenu : ServiceDebugMenuPage
{
    public override string PageTitle => "VIP";

    protected override bool IsServiceReady => Vip is { Status: ModuleStatus.Ready };

    private static VipStatus? Vip => VipStatus.UnsafeInstance;

    protected override void AddRows() =>
        AddText("Status", () => Vip?.Status.ToStringColored() ?? "Instance is NULL".ToYellow());

    protected override void AddServiceRows()
    {
        // Requires a running module, which IsServiceReady tells; the functions below keep this
        // instance.
        var vip = Vip!;
        AddButton("Rebuild Page", RebuildPage);
        AddText("Is Vip", () => Describe(vip.GetActiveSubscriptions().Count > 0));
        AddText("No Ads", () => Describe(vip.IsNoAds));
        AddText("Double EXP", () => Describe(vip.IsDoubleExp));
        AddText("Coins Mult", () => $"{vip.CoinsMultiplier}");
        AddText("Daily Bonus Status", () => $"{vip.GetVipDailyBonusStatus()}");
        AddText("Daily Bonus Items:", "");
        foreach (var item in vip.GetDailyBonusItems())
        {
            AddText(item.ItemId.ToGreen(), $"{item.Count}");
        }
        AddButton("Collect Daily Bonus", vip.CollectDailyBonus);
        AddText("Subscriptions:", "");
        foreach (var id in vip.GetSubscriptions())
        {
            // Goes straight to the market, past the store module and its check for products no
            // longer sold.
            AddButton($"Buy {id.ToBlue()}", () => MarketManager.Instance?.Market.PurchaseProduct(id));
            AddText("", () => vip.GetActiveSubscriptions().Contains(id) ? "Active".ToGreen() : "Inactive".ToRed());
        }
    }

    private static string Describe(bool value) => value ? "True".ToGreen() : "False".ToRed();
}
