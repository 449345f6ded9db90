using Engine;

namespace Kit;

/// <summary>What a row says: a text as it stands, or one that follows the player's language.</summary>
public readonly record struct Wording
{
    internal string? Text { get; private init; }
    internal string? Key { get; private init; }

    public static implicit operator Wording(string text) => new() { Text = text };

    /// <summary>The text of a key.</summary>
    public static Wording Of(string key) => new() { Key = key };

    internal void Show(Label label)
    {
        if (Key is not null)
        {
            Words.Show(label, Key);
        }
        else
        {
            label.Text = Text ?? "";
        }
    }
}
