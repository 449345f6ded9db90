using Engine;

namespace Ostrel;

/// <summary>What lies over the game until a full-screen advertisement does.</summary>
/// <param name="loadingScreen">None when every advertisement is loaded before it is asked for.</param>
/// <param name="interactionBlocker">The button that takes the taps meanwhile.</param>
public sealed class AdsUi(SceneObject? loadingScreen, SceneObject interactionBlocker)
{
    public BlockerActivator? Blocker { get; } = FindBlocker(interactionBlocker);

    public void ShowLoadingScreen() => loadingScreen?.SetActive(true);

    public void HideLoadingScreen() => loadingScreen?.SetActive(false);

    /// <param name="onTap">Runs when the player taps the blocker away.</param>
    public void ShowBlocker(Action onTap) => Blocker?.Show(onTap);

    public void HideBlocker() => Blocker?.Hide(withCallback: false);

    private static BlockerActivator? FindBlocker(SceneObject interactionBlocker)
    {
        var blocker = interactionBlocker.Get<BlockerActivator>();
        if (blocker is null)
        {
            Debug.LogError("The InteractionBlocker needs to have a BlockerActivator component");
        }
        return blocker;
    }
}
