namespace Phone;

/// <summary>How a request to the saved games ended.</summary>
public enum SavedGameStatus
{
    Success,
    NoNetwork,
    Refused,
}
