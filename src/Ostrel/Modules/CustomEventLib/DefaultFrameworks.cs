using Engine;
using Phone;

namespace Ostrel;

/// <summary>The way out for events that are sent once.</summary>
public interface ICustomEventLibFrameworks
{
    /// <summary>Events wait until then.</summary>
    bool AreFrameworksReady { get; }

    bool SendEvent(string name);
}

/// <summary>Sends custom events to every service that judges campaigns by them.</summary>
public sealed class DefaultFrameworks : Component, ICustomEventLibFrameworks, IModuleStatus
{
    private static readonly AppValue<DefaultFrameworks?> Created = new();
    private static readonly Dictionary<string, string> NoValues = [];

    private FacebookManager? facebook;

    public static DefaultFrameworks? Instance => Created.Value;

    /// <summary>Whether Facebook has started or failed to: the others need not wait for it.</summary>
    public bool AreFrameworksReady => Status is ModuleStatus.Ready or ModuleStatus.Error;

    public ModuleStatus Status => facebook?.Status ?? ModuleStatus.WaitingInitialization;

    public static DefaultFrameworks CreateInstance()
    {
        if (Instance is null)
        {
            var carrier = new SceneObject("CustomEventLib - DefaultFrameworks");
            carrier.KeepAcrossScenes();
            Created.Value = carrier.Add<DefaultFrameworks>();
        }
        return Instance!;
    }

    public void Initialize(FacebookManager facebookManager)
    {
        facebook = facebookManager;
        FirebaseCrashlytics.Instance.LogAsync("Dtf init").FireAndForget();
    }

    public bool SendEvent(string name)
    {
        CustomEventLib.Log("sf " + name);
        FirebaseAnalytics.Instance.LogEvent(name, []);
        CustomEventLib.Log("sfb " + name);
        facebook?.LogAppEvent(name);
        CustomEventLib.Log("sa " + name);
        Services.Tell(() => AttributionService.Instance.SendEvent(name, NoValues));
        return true;
    }
}
