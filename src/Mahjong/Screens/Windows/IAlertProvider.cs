namespace Mahjong;

/// <summary>Tells the player something that needs no answer.</summary>
public interface IAlertProvider
{
    void Alert(AlertFields alertFields, Action? onUserClosed);
}

/// <summary>The texts of a message: each is a key, or stands as it is.</summary>
public readonly record struct AlertFields(string title, string body, string buttonText);
