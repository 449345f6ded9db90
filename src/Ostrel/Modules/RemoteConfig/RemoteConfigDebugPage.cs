/*
 * Builds a debug page with the status, the last fetch, the cache settings and a foldable entry for
 * each remote value. AddRows lays out the fixed rows and registers UpdateLayout with
 * Config.Follow, which rebuilds the entries from the current keys. The list of controls ties the
 * two together: AddValue fills it, and the next rebuild removes what it holds.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;
using Engine;
using Ostrel.DebugSystem;
using Phone;

namespace Ostrel;

/// <summary>Every remote value with its source, and how the last fetch went.</summary>
[DebugPageTabColor(229, 177, 255)]
public sealed class RemoteConfigDebugPage : DebugMenuPage
{
    /// <summary>
    /// A fixed culture, so dates look the same whatever language the device has.
    /// </summary>
    private static readonly CultureInfo UsCultureInfo = CultureInfo.GetCultureInfo("en-US");

    /// <summary>
    /// Holds the controls of the value entries but not the fixed rows, which therefore outlive a
    /// rebuild. A control that AddValue makes without adding it here would be left behind.
    /// </summary>
    private readonly List<DebugSystem.Control> values = [];

    public override string PageTitle => "Remote Config";

    private static IRemoteConfig Config => RemoteConfig.Instance;

    protected override void AddRows()
    {
        AddText("Status: ", () => $"{Config.Status}");
        AddLongText("Config Info", GetConfigInfo);
        AddLongText("ConfigSettings", GetConfigSettings);
        AddText("Values", "");
        Config.Follow(() => UpdateLayout().FireAndForget());
    }

    private static string GetConfigInfo()
    {
        if (RemoteConfigService.Instance.LastFetch is not { } fetch)
        {
            return "Not yet ready.";
        }
        return new StringBuilder()
            .AppendValue("LastFetchStatus", fetch.Status)
            .AppendValue("FetchTime", fetch.Time?.ToString("G", UsCultureInfo))
            .AppendValue("LastFetchFailureReason", fetch.FailureReason)
            .AppendValue("ThrottledEndTime", fetch.ThrottledEndTime?.ToString("G", UsCultureInfo))
            .ToString();
    }

    /// <summary>
    /// Eight hours show as "28800000ms (8:00:00)", and the timeout of 30 seconds as "30000ms".
    /// </summary>
    private static string GetConfigSettings() => new StringBuilder()
        .AppendValue("FetchTimeout", $"{RemoteConfig.FetchTimeout.TotalMilliseconds}ms")
        .AppendValue("MinFetchInterval", $"{Config.ConfigCache.TotalMilliseconds}ms ({Config.ConfigCache:g})")
        .ToString();

    /// <summary>Lists the values anew, each folded away under its key.</summary>
    private async Task UpdateLayout()
    {
        await Config.IsReadyAsync(RemoteConfig.AwaitReadyTime);
        // Nothing is awaited from here on, so two updates on the same thread can't mix their rows.
        values.ForEach(RemoveItem);
        values.Clear();
        foreach (var key in Config.Keys)
        {
            AddValue(key, Config[key]);
        }
    }

    private void AddValue(string key, RemoteValue value)
    {
        const float copyScale = 0.8f;
        // Only logged: the entry is still added, with its source in red.
        if (value.Source == RemoteValueSource.Static)
        {
            Debug.LogException(new InvalidDataException($"Static value shown for key {key}, in a list of know keys"));
        }
        var pretty = Prettify(value.Text);
        // Starts as true because the call of Fold at the end flips it, which leaves the entry
        // folded.
        var isShown = true;
        // Declared ahead of the buttons because Fold uses both variables; they are assigned before
        // Fold first runs.
        ButtonControl copy = null!;
        TextControl text = null!;
        values.Add(AddButton(key, Fold));
        values.Add(copy = AddButton("Copy", Copy));
        copy.Object.LocalScale = new Vector3(copyScale);
        values.Add(text = AddLongText("", $"Source: {ColorizeSource(value.Source)}\n\n{pretty}"));
        Fold();

        // Copies the formatted value without the line that names its source.
        void Copy() => Game.Clipboard.Text = pretty;

        void Fold()
        {
            isShown = !isShown;
            // Hides the button's parent rather than the button alone. The button with the key
            // stays visible, so the entry can be unfolded again.
            copy.Object.Parent!.SetActive(isShown);
            text.Object.SetActive(isShown);
        }
    }

    /// <summary>
    /// Values need not be JSON: a plain word such as hello fails to parse and comes back unchanged.
    /// </summary>
    private static string Prettify(string json)
    {
        try
        {
            return JsonText.PrintPretty(JsonText.Parse(json), isAscii: false);
        }
        catch (JsonException)
        {
            return json;
        }
    }

    /// <summary>
    /// Red covers Static and any source that is neither Remote nor Default.
    /// </summary>
    private static string ColorizeSource(RemoteValueSource source) => source switch
    {
        RemoteValueSource.Remote => $"{source}".ToGreen(),
        RemoteValueSource.Default => $"{source}".ToYellow(),
        _ => $"{source}".ToRed(),
    };
}
