namespace Ostrel;

/// <summary>Tells developers that a player would be asked now.</summary>
public sealed class AppRatingPopupEditor : IAppRatingPopup
{
    public event Action? OnRated { add { } remove { } }
    public event Action? OnNeverRemind { add { } remove { } }
    public event Action? OnRemindMeLater { add { } remove { } }

    public void ShowRatingPopup() =>
        EditorUiDialog.Alert(nameof(AppRatingPopupEditor), nameof(ShowRatingPopup), ("OK", null));
}
