namespace Ostrel;

/// <summary>What <see cref="NativePopups"/> asks of a platform.</summary>
public interface INativePopups
{
    void Notify(string title, string message, string buttonText, Action? onButtonClicked);

    void Question(
        string title, string message, string positiveButtonText, Action? onPositiveButtonClicked,
        string negativeButtonText, Action? onNegativeButtonClicked);

    /// <param name="onPositiveButtonClicked">Gets the text that the player entered.</param>
    void Input(
        string title, string message, string hint, string positiveButtonText, Action<string>? onPositiveButtonClicked,
        string negativeButtonText, Action? onNegativeButtonClicked);
}
