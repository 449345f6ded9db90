using Engine;

namespace Ostrel;

/// <summary>Where the custom events go: not built yet.</summary>
public sealed class DefaultFrameworks : Component, IModuleStatus
{
    private static readonly AppValue<DefaultFrameworks?> Created = new();

    public static DefaultFrameworks? Instance => Created.Value;

    public ModuleStatus Status => ModuleStatus.Disabled;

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

    public void Initialize(FacebookManager facebookManager) => throw new DisableModuleException();
}
