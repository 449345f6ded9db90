namespace Ostrel.DebugSystem;

/// <summary>A page whose rows come from the caller that has asked the menu for it.</summary>
public sealed class ExternalPage : DebugMenuPage
{
    private readonly Action<ExternalPage> addRows;

    internal ExternalPage(string pageTitle, Action<ExternalPage> addRows) =>
        (PageTitle, this.addRows) = (pageTitle, addRows);

    public override string PageTitle { get; }

    protected override void AddRows() => addRows(this);
}
