namespace Ostrel;

/// <summary>Asks players for a rating: not built yet.</summary>
public interface IAppRating;

public sealed class AppRatingModule : Module<AppRatingModule>, IAppRating
{
    public void Initialize(
        bool isHandledManually, Inventory inventory, IRemoteConfig remoteConfig, Func<AppRatingView>? viewTemplate) =>
        throw new DisableModuleException();
}
