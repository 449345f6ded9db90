/*
 * Keeps a timed list of footer heights and prints it one line per entry. It begins with the stored
 * height, if there is one, and grows with each FooterHeightChanged message.
 */
using Engine;

namespace Ostrel;

/// <summary>Every height that the footer has had since the start, for developers.</summary>
public sealed class BannerHeightProviderDebugData
{
    /// <summary>
    /// BannerHeightProvider builds this object while its own state is being made. Only its constant
    /// key is used here, which does not ask for that unfinished state.
    /// </summary>
    public BannerHeightProviderDebugData(IMediator<ICoreEvent> coreMediator)
    {
        coreMediator.Subscribe<FooterHeightChanged>(change => Add(change.NewHeight));
        if (Game.Current.Preferences.Has(BannerHeightProvider.StoredHeightKey))
        {
            Add(Game.Current.Preferences.GetInt(BannerHeightProvider.StoredHeightKey));
        }
    }

    public List<(int Height, DateTime Time)> HeightHistory { get; } = [];

    public override string ToString() => string.Join(
        "\n", HeightHistory.Select(entry => $"Height {entry.Height} at {entry.Time:HH:mm:ss}"));

    private void Add(int height) => HeightHistory.Add((height, Game.Current.Clock.GetLocalNow().DateTime));
}
