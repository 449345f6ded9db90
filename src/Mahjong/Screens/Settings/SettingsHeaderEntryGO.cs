namespace Mahjong;

/// <summary>A row that is a title only.</summary>
public sealed class SettingsHeaderEntryGO : SettingsEntryGO;
