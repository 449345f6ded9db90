using Ostrel.DebugSystem;

namespace OstrelTests;

/// <summary>A page whose rows a test decides. The menu finds it as it finds all others.</summary>
[DebugPageOrder(-2)]
public sealed class SamplePage : DebugMenuPage
{
    public static Action<SamplePage> Build { get; set; } = _ => { };

    public override string PageTitle => "Sample";

    protected override void AddRows() => Build(this);
}

/// <summary>A page that cannot be created while a test wants it so.</summary>
[DebugPageOrder(-1)]
public sealed class BrokenPage : DebugMenuPage
{
    public BrokenPage()
    {
        if (IsBroken)
        {
            throw new InvalidOperationException("Nothing there");
        }
    }

    public static bool IsBroken { get; set; }

    public override string PageTitle => "Broken";

    public override bool IsAvailableInProduction => true;

    protected override void AddRows() => AddText("Hello", "player");
}
