namespace Ostrel;

/// <summary>The platform's own question for a rating. Answers may arrive on any thread.</summary>
public interface IAppRatingPopup
{
    event Action? OnRated;
    event Action? OnNeverRemind;
    event Action? OnRemindMeLater;

    void ShowRatingPopup();
}

internal static class AppRatingPopupFactory
{
    public static IAppRatingPopup CreateImplementation() =>
        Native.IsAndroid ? new AppRatingPopupAndroid()
        : Native.IsIos ? new AppRatingPopupIos()
        : new AppRatingPopupEditor();
}
