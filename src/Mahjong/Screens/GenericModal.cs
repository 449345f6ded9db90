namespace Mahjong;

/// <summary>What a message popup says. A text is looked up by its key; the fallback stands in when it has none.</summary>
public sealed record GenericModal(string title)
{
    public string titleLocalizationKey { get; init; } = "";
    public string titleLocalizationFallback { get; init; } = "";
    public string info { get; init; } = "";
    public string infoLocalizationKey { get; init; } = "";
    public string infoLocalizationFallback { get; init; } = "";
    public string confirmText { get; init; } = "";
    public string confirmTextLocalizationKey { get; init; } = "";
    public string confirmTextLocalizationFallback { get; init; } = "";
    public Action? confirmAction { get; init; }
}
