using Engine;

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

/// <summary>
/// The phone's own dialogs. The answers arrive on the phone's thread: a callback that touches the game's state hands
/// that to the main thread.
/// </summary>
public static class NativePopups
{
    private static readonly AppValue<INativePopups> Implementation = new(NativePopupsFactory.CreateImplementation);

    public static void Notify(string message) => Notify("", message, "OK", null);

    public static void Notify(string title, string message, string buttonText, Action? onButtonClicked) =>
        Implementation.Value.Notify(title, message, buttonText, onButtonClicked);

    /// <inheritdoc cref="INativePopups.Question"/>
    public static void Question(
        string title, string message, string positiveButtonText, Action? onPositiveButtonClicked,
        string negativeButtonText, Action? onNegativeButtonClicked) => Implementation.Value.Question(
            title, message, positiveButtonText, onPositiveButtonClicked, negativeButtonText, onNegativeButtonClicked);

    /// <inheritdoc cref="INativePopups.Input"/>
    public static void Input(
        string title, string message, string hint, string positiveButtonText, Action<string>? onPositiveButtonClicked,
        string negativeButtonText, Action? onNegativeButtonClicked) => Implementation.Value.Input(
            title, message, hint, positiveButtonText, onPositiveButtonClicked, negativeButtonText,
            onNegativeButtonClicked);
}

internal static class NativePopupsFactory
{
    public static INativePopups CreateImplementation() => PlatformImplementations.Create<INativePopups>(
        "OstrelCore.Popups.Android.NativePopups, com.hollin.ostrelcore.nativepopups.android");
}
