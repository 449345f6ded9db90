namespace Phone;

/// <summary>Something the phone shows over the app until the player has answered it.</summary>
public abstract class PhoneSheet
{
    public virtual void Close() => Device.Current.Screen.Close(this);

    /// <summary>What the back key does.</summary>
    public virtual void GoBack() => Close();
}
