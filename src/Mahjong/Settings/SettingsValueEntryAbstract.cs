using Engine;

namespace Mahjong;

/// <summary>Something that the player chooses. It keeps the choice, and tells those who depend on it.</summary>
public abstract class SettingsValueEntryAbstract<T>(string name) : SettingsEntryAbstract(name)
{
    /// <summary>The value until the player has chosen.</summary>
    public T defaultValue = default!;

    /// <summary>Whether the player must confirm a change.</summary>
    public bool shouldAskForUserConfirmation;

    public QuestionFields questionFields;

    /// <summary>Hears each value that is saved.</summary>
    public event Action<T>? OnSettingInvoked;

    public string PrefKey => "PP_Settings_" + Name;

    public void SaveValue(T value)
    {
        SaveValueAbstract(value);
        InvokeSetting(value);
    }

    public abstract T LoadValue();

    /// <summary>Keeps a value without telling anybody.</summary>
    public abstract void SaveValueAbstract(T value);

    public virtual void InvokeSetting(T value) => Game.Current.Log.Guard(OnSettingInvoked, value);

    /// <summary>Lets the player confirm a change, if this setting wants that; else the answer is yes.</summary>
    public void AskForUserConfirmation(IQuestionProvider questionProvider, Action<bool> onUserChoiceMade)
    {
        if (shouldAskForUserConfirmation)
        {
            questionProvider.Question(questionFields, onUserChoiceMade);
        }
        else
        {
            onUserChoiceMade(true);
        }
    }

    private protected int LoadNumber(int missing) => Game.Current.Preferences.GetInt(PrefKey, missing);

    private protected void SaveNumber(int number)
    {
        Game.Current.Preferences.SetInt(PrefKey, number);
        Game.Current.Preferences.Flush();
    }
}
