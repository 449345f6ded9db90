using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The button of one answer.</summary>
public sealed class ConfirmationButton : Component
{
    public Button button = null!;
    public LocalizedText txt = null!;

    /// <summary>The name of the answer.</summary>
    public string ID { get; private set; } = "";

    public void Init<T>(T confOption, Action<T> confirmationCallback) where T : struct, Enum
    {
        ID = confOption.ToString();
        Object.Name = "btn " + ID;
        button.AddListenerWithButtonSound(() => confirmationCallback(confOption));
    }

    /// <param name="textOverride">A key or a text; without one the button says what its answer is called.</param>
    public void UpdateText(string? textOverride)
    {
        if (string.IsNullOrEmpty(textOverride))
        {
            txt.SetLocalizationKey("hv_button_" + ID.ToLowerInvariant());
        }
        else
        {
            txt.SetLocalizationKey(textOverride, textOverride);
        }
    }
}
