namespace Ostrel;

/// <summary>The studio's other games, in the order in which players see them.</summary>
public sealed class CrossPromo : Module<CrossPromo>
{
    /// <summary>How many games have had their turn so far.</summary>
    public int Counter { get; private set; }

    public IResourceProvider? ResourceProvider { get; private set; }
    public ISortingProvider? SortingProvider { get; private set; }

    public IReadOnlyList<GameEntry> Entries { get; set; } = [];

    /// <summary>Lists the games anew. When that fails the former ones stay.</summary>
    public void Initialize(IResourceProvider resourceProvider, ISortingProvider sortingProvider)
    {
        Status = ModuleStatus.Initializing;
        (ResourceProvider, SortingProvider) = (resourceProvider, sortingProvider);
        try
        {
            Entries = [.. sortingProvider.Sort(resourceProvider.Entries)];
            Status = ModuleStatus.Ready;
        }
        catch
        {
            Status = ModuleStatus.Error;
            throw;
        }
    }

    /// <summary>Where there is room for one game only, they take turns.</summary>
    public GameEntry? NextEntry() => Entries.Count > 0 ? Entries[Counter++ % Entries.Count] : null;

    /// <summary>Lists the games from any place, in any order.</summary>
    public sealed class Builder
    {
        private IResourceProvider _resourceProvider = null!;
        private ISortingProvider _sortingProvider = null!;

        public Builder SetResourceProvider(IResourceProvider provider)
        {
            _resourceProvider = provider;
            return this;
        }

        public Builder SetSortingProvider(ISortingProvider provider)
        {
            _sortingProvider = provider;
            return this;
        }

        /// <summary>Returns the module, which must have been created.</summary>
        public CrossPromo Initialize()
        {
            Instance!.Initialize(_resourceProvider, _sortingProvider);
            return Instance;
        }
    }
}

public sealed class CrossPromoException(string message, Exception? innerException = null)
    : Exception(message, innerException);
