using Engine;

namespace Phone;

/// <summary>What the player's account keeps: saved games by name.</summary>
internal sealed class SavedGamesRecord
{
    private const string FileName = "saved-games";

    public Dictionary<string, Entry> Games { get; set; } = [];

    private static PhoneStorage Account => Device.Current.Settings.SavedGames.AccountFolder is { Length: > 0 } folder
        ? new PhoneStorage(folder, Game.Current.Log)
        : Device.Current.Storage;

    public static SavedGamesRecord Load() => Account.Read<SavedGamesRecord>(FileName);

    /// <summary>False when the disk refuses.</summary>
    public bool Store() => Account.Write(FileName, this);

    public sealed class Entry
    {
        public string Description { get; set; } = "";
        public byte[] Data { get; set; } = [];

        /// <summary>The version before the last, if there was one.</summary>
        public byte[]? Earlier { get; set; }
    }
}
