namespace Mahjong;

/// <summary>Asks the player a question that has a yes and a no.</summary>
public interface IQuestionProvider
{
    /// <param name="onUserChoiceMade">Hears once, on the main thread, whether the player has said yes.</param>
    void Question(QuestionFields questionFields, Action<bool>? onUserChoiceMade);
}

/// <summary>The texts of a question: each is a key, or stands as it is.</summary>
public readonly record struct QuestionFields(string title, string body, string buttonPositive, string buttonNegative);
