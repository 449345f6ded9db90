using Engine;

namespace Ostrel;

/// <summary>Shows something in the current language. While it is disabled it hears of no change; enabling it catches
/// up.</summary>
public abstract class ALocalizedComponent : Component
{
    protected override void OnEnabled()
    {
        LocalizationController.OnLocalizationUpdateEvent += OnLocalizationUpdate;
        OnLocalizationUpdate();
    }

    protected override void OnDisabled() => LocalizationController.OnLocalizationUpdateEvent -= OnLocalizationUpdate;

    protected abstract void OnLocalizationUpdate();
}
