namespace Phone;

/// <summary>What the studio's services share on the phone.</summary>
public static class FirebaseApp
{
    /// <param name="level">1 for all that may help a developer, 5 for next to nothing.</param>
    public static void SetLogLevel(int level) =>
        Device.Current.Calls.Add(nameof(FirebaseApp), nameof(SetLogLevel), level);

    public static Task<DependencyStatus> CheckAndFixDependenciesAsync()
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(FirebaseApp), nameof(CheckAndFixDependenciesAsync));
        return phone.Settings.Firebase.Dependencies == DependencyStatus.Silent
            ? PhoneThread.NeverAnswer<DependencyStatus>()
            : phone.Thread.Answer(() => phone.Settings.Firebase.Dependencies is not DependencyStatus.Throws and var found
                ? found
                : throw new ServiceException("The phone's parts cannot be checked"));
    }
}
