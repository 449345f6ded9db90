/*
 * Keeps a single MarketManager on a scene object that outlives scene changes, made at the first
 * CreateInstance and returned by later calls, with a market that offers nothing but a status.
 */
using Engine;

namespace Ostrel;

/// <summary>The platform's shop.</summary>
public interface IMarket : IModuleStatus;

/// <summary>Owns the market: so far one that sells nothing.</summary>
public sealed class MarketManager : Component
{
    private static readonly AppValue<MarketManager?> Created = new();

    /// <summary>
    /// Null until CreateInstance has run.
    /// </summary>
    public static MarketManager? Instance => Created.Value;

    public IMarket Market { get; } = new NoMarket();

    public static MarketManager CreateInstance(EventManager eventManager)
    {
        if (Instance is null)
        {
            var carrier = new SceneObject("Ostrel - MarketManager");
            carrier.KeepAcrossScenes();
            Created.Value = carrier.Add<MarketManager>();
        }
        return Instance!;
    }

    private sealed class NoMarket : IMarket
    {
        /// <summary>
        /// Fixed, so a check for Ready fails at any time.
        /// </summary>
        public ModuleStatus Status => ModuleStatus.Disabled;
    }
}
