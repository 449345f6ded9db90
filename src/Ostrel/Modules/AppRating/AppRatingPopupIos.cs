using Engine;

namespace Ostrel;

/// <summary>The review prompt of iOS, which never tells what the player did with it.</summary>
public sealed class AppRatingPopupIos : IAppRatingPopup
{
    public event Action? OnRated { add { } remove { } }
    public event Action? OnNeverRemind { add { } remove { } }
    public event Action? OnRemindMeLater;

    public void ShowRatingPopup()
    {
        NativeRating.ShowRatingPopup();
        Game.Current.Log.Guard(OnRemindMeLater);
    }
}
