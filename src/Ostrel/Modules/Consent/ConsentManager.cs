using Engine;

namespace Ostrel;

/// <summary>Knows what the player has agreed to. There is no consent screen yet, so everything counts as answered in
/// this run, and nothing is stored.</summary>
public sealed class ConsentManager
{
    private static readonly AppValue<ConsentManager> Running = new(() => new ConsentManager());

    public static ConsentManager Instance => Running.Value;

    public bool AreTermsAccepted { get; private set; }

    public bool CanProceedToGameplay => AreTermsAccepted;

    /// <summary>Start hook.</summary>
    public static void Initialize() => Game.Current.Post(() =>
    {
        Instance.AreTermsAccepted = true;
        Debug.Log("Terms and consent count as answered in this run; nothing is stored");
    });
}
