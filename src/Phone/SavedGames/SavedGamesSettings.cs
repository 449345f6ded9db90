namespace Phone;

/// <summary>How the saved games of the player's account answer. Without a network their requests fail.</summary>
public sealed class SavedGamesSettings
{
    /// <summary>Where the account keeps its saved games: inside the phone's own folder when this is empty. Phones that
    /// name the same folder belong to one player.</summary>
    public string AccountFolder { get; set; } = "";

    public SavedGamesRequest SignIn { get; } = new();
    public SavedGamesRequest Open { get; } = new();
    public SavedGamesRequest Read { get; } = new();
    public SavedGamesRequest Commit { get; } = new();
    public SavedGamesRequest Delete { get; } = new();

    /// <summary>What a successful reading gives.</summary>
    public SavedGameContent Content { get; set; }

    /// <summary>Whether another device seems to have saved at the same time. Its version is the one before the
    /// last.</summary>
    public bool IsInConflict { get; set; }
}

/// <summary>How one kind of request ends.</summary>
public sealed class SavedGamesRequest
{
    /// <summary>How many requests fail before the outcome holds.</summary>
    public int Failures { get; set; }

    public SavedGamesOutcome Outcome { get; set; }
}

public enum SavedGamesOutcome
{
    Success,
    Failure,
    Never,
    Throws,
}

/// <summary>What reading a saved game gives.</summary>
public enum SavedGameContent
{
    Stored,
    Empty,
    Damaged,
}
