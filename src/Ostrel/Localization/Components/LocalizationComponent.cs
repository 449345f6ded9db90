using Engine;

namespace Ostrel;

/// <summary>Shows something in the current language, and follows it from the first frame on even while it is
/// hidden.</summary>
public abstract class LocalizationComponent : Component
{
    protected override void OnStarted()
    {
        LocalizationController.OnLocalizationUpdateEvent += OnLocalizationUpdate;
        OnLocalizationUpdate();
    }

    protected override void OnEnabled() => OnLocalizationUpdate();

    protected override void OnDestroyed() => LocalizationController.OnLocalizationUpdateEvent -= OnLocalizationUpdate;

    protected abstract void OnLocalizationUpdate();
}
