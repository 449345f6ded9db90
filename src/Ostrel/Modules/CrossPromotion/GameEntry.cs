using System.Text.Json.Serialization;
using Engine;

namespace Ostrel;

/// <summary>One of the studio's games. Anything may be missing.</summary>
public sealed class GameEntry
{
    /// <summary>By this phones, stores and remote values know the game.</summary>
    public string? Id;

    public string? IconName;

    [JsonIgnore]
    public Sprite? Icon;

    /// <summary>The game's number in the store of iOS.</summary>
    public string? TrackId;

    public string? AppName;

    /// <summary>A note of the studio's for developers.</summary>
    public string? AppAction;
}
