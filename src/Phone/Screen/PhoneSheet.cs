using Engine;

namespace Phone;

/// <summary>Something the phone shows over the app until the player has answered it.</summary>
public abstract class PhoneSheet
{
    public virtual void Close() => Device.Current.Screen.Close(this);

    /// <summary>What the back key does.</summary>
    public virtual void GoBack() => Close();

    /// <summary>Builds what the player sees.</summary>
    /// <param name="display">The whole display, behind the safe area.</param>
    /// <param name="safeArea">Where everything belongs that is to be read or touched.</param>
    internal abstract void Draw(UiRect display, UiRect safeArea);
}
