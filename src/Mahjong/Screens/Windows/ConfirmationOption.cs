namespace Mahjong;

/// <summary>What a player can answer. The names lead to the texts of the buttons.</summary>
public enum ConfirmationOption
{
    Accept = 1,
    OK = 2,
    Yes = 4,
    Continue = 8,
    Decline = 16,
    No = 32,
    Close = 64,
    Cancel = 4096,
    None = 8192,
}
