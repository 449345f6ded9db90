using Engine;

namespace Mahjong;

/// <summary>A row with which the player changes something.</summary>
public abstract class SettingsValueEntryGO<T> : SettingsEntryGO
{
    public Button btn = null!;

    private Action<SettingsEntryAbstract>? _onEntryValueChanged;
    private IQuestionProvider _questionProvider = null!;

    protected SettingsValueEntryAbstract<T> ValueEntry => (SettingsValueEntryAbstract<T>)Entry;

    /// <param name="onEntryValueChanged">Hears after each change that has been saved.</param>
    /// <param name="questionProvider">Asks whether the player is sure.</param>
    public void Initialize(
        SettingsEntryAbstract aEntry, Action<SettingsEntryAbstract> onEntryValueChanged,
        IQuestionProvider questionProvider)
    {
        (_onEntryValueChanged, _questionProvider) = (onEntryValueChanged, questionProvider);
        Initialize(aEntry);
    }

    protected abstract T GetCurrentValue();

    protected void Save()
    {
        ValueEntry.SaveValue(GetCurrentValue());
        _onEntryValueChanged?.Invoke(Entry);
    }

    protected void AskForUserConsent(Action<bool> onUserChoiceMade) =>
        ValueEntry.AskForUserConfirmation(_questionProvider, onUserChoiceMade);
}
