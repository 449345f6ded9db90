/*
 * Shares the section for advertisements that fill the screen: a button that shows one as the game
 * does, another that forces a fast one, statistics and ids. A derived class supplies the unit, the
 * callbacks and Show.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <typeparam name="T">What the unit calls along the way.</typeparam>
internal abstract class FullscreenAdDebugPageData<T>(string name, string title, string missing, HVAdType adType)
    : AAdsDebugPageData(name, title, missing, adType)
{
    /// <summary>Writes to the log what becomes of an advertisement.</summary>
    protected abstract T CallbackActions { get; }

    /// <summary>
    /// Null when the unit is missing, does not handle fast advertisements with these callbacks, or
    /// cannot show one now. It is evaluated at each read.
    /// </summary>
    private IFastAdHandler<T>? FastAds => Unit is IFastAdHandler<T> { CanShowFastAd: true } handler ? handler : null;

    protected static string GetFastAdUnitIdInfo(IFastAdHandler<T>? handler)
    {
        if (handler is null)
        {
            return $"<b>Fast Ad Unit ID:</b> {NoRequests}";
        }
        var id = handler.FastAdUnitId is { Length: > 0 } known ? known : "Load a fast ad to get the ID";
        var adapter = handler.LastFastAdAdapterName is { Length: > 0 } served
            ? served
            : "Load a fast ad to get the adapter";
        return $"<b>Fast Ad Unit ID:</b> {id}\n<b>Fast Ad Adapter:</b> {adapter}";
    }

    protected static string Speed(bool isFast) => isFast ? "Fast" : "Normal";

    /// <summary>As the game does.</summary>
    protected abstract void Show();

    protected sealed override void AddControls(DebugMenuPage page)
    {
        page.AddButton($"Show {Name}", Show);
        // This decides only which row is added and holds until the section is built again; the
        // button below therefore checks once more when pressed.
        if (FastAds is null)
        {
            page.AddText($"Fast {Name} ad unit ID not set.", "");
        }
        else
        {
            page.AddButton($"Force Show Fast {Name}", () => FastAds?.ShowFastAd(CallbackActions));
        }
        AddStats(page, Name);
    }

    protected sealed override string GetCurrentAdUnitIds() =>
        $"{base.GetCurrentAdUnitIds()}\n{GetFastAdUnitIdInfo(FastAds)}";
}
