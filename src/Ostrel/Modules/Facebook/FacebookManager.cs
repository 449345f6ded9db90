using Engine;

namespace Ostrel;

/// <summary>Sends events to the social network: not built yet.</summary>
public sealed class FacebookManager : Component, IModuleStatus
{
    private static readonly AppValue<FacebookManager?> Created = new();

    public static FacebookManager? Instance => Created.Value;

    public ModuleStatus Status => ModuleStatus.Disabled;

    public static FacebookManager CreateInstance()
    {
        if (Instance is null)
        {
            var carrier = new SceneObject("Ostrel - FacebookManager");
            carrier.KeepAcrossScenes();
            Created.Value = carrier.Add<FacebookManager>();
        }
        return Instance!;
    }

    public void Initialize() => throw new DisableModuleException();
}
