namespace Ostrel;

/// <summary>What the game calls for one kind of advertisement. It stays when the units below it are built
/// anew.</summary>
public interface IAdWrapper
{
    string AdUnitId { get; }

    string AmazonAdUnitId { get; }

    event Action? OnAdShown;

    event Action? OnAdHidden;
}
