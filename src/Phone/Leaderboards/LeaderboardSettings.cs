namespace Phone;

/// <summary>How the platform's leaderboards answer.</summary>
public sealed class LeaderboardSettings
{
    /// <summary>Whether the platform's services for games are installed; the app can have them repaired.</summary>
    public bool HasServices { get; set; } = true;

    /// <summary>Why a call fails, by its name: "signIn", "submitScore", "showLeaderboard", "getPlayerId",
    /// "getPlayerDisplayName" or "fixGooglePlayServicesAvailability".</summary>
    public Dictionary<string, string> Failures { get; } = [];

    public string PlayerId { get; set; } = "player-5";
    public string PlayerName { get; set; } = "Robin";
}
