namespace Ostrel;

public interface IMarketStatistics
{
    /// <summary>In hundredths.</summary>
    long CumulativeIapRevenue { get; }

    /// <summary>The currency of the last purchase; none before the first.</summary>
    string? IsoCurrencySymbol { get; }

    /// <summary>All of it as JSON, for developers.</summary>
    string DumpData();

    /// <summary>Begins anew, as if the player had never paid.</summary>
    void RemoveData();
}
