namespace Mahjong;

/// <summary>A window that holds what its template has built, and nothing else.</summary>
public sealed class BaseFullScreenModal : AbstractShowable
{
    protected override void Setup()
    {
    }
}
