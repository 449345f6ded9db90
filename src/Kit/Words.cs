using Engine;

namespace Kit;

/// <summary>Where the kit gets its words: whoever keeps the texts hands over how a label is tied to a key, so that it
/// follows the player's language.</summary>
public static class Words
{
    private static readonly AppValue<Action<Label, string>?> Tie = new();

    /// <summary>Ties a label to the text of a key.</summary>
    public static Action<Label, string>? TieToKey
    {
        get => Tie.Value;
        set => Tie.Value = value;
    }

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
