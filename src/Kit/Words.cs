using System.Globalization;
using Engine;

namespace Kit;

/// <summary>Where the kit and the phone get their words: the room that keeps the texts hands over how a text is found
/// by its key, and how a label is tied to one, so that it follows the player's language.</summary>
public static class Words
{
    private static readonly AppValue<Action<Label, string>?> Tie = new();
    private static readonly AppValue<Func<string, string>?> Finder = new();

    /// <summary>Ties a label to the text of a key.</summary>
    public static Action<Label, string>? TieToKey
    {
        get => Tie.Value;
        set => Tie.Value = value;
    }

    /// <summary>Finds the text of a key in the player's language.</summary>
    public static Func<string, string>? Find
    {
        get => Finder.Value;
        set => Finder.Value = value;
    }

    /// <summary>The text of a key, with its places filled in.</summary>
    public static string Get(string key, params ReadOnlySpan<object?> values) =>
        string.Format(CultureInfo.InvariantCulture, Find?.Invoke(key) ?? key, values);

    internal static void Show(Label label, string key)
    {
        if (TieToKey is { } tie)
        {
            tie(label, key);
        }
        else
        {
            label.Text = key;
        }
    }
}
