namespace Ostrel;

/// <summary>Reminds players while the game is closed: not built yet.</summary>
public sealed class LocalNotifications : PersistentSingletonComponent<LocalNotifications>
{
    public void Initialize(bool isHandledManually, string title, LocalizedNotificationDefinition[] definitions) =>
        throw new DisableModuleException();
}
