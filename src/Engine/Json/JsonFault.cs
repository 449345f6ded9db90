namespace Engine;

/// <summary>A part of a text that did not fit its record and was passed over.</summary>
/// <param name="Path">Where it stands, such as "Timers.FooterRefresh".</param>
/// <param name="Problem">Why it does not fit.</param>
public readonly record struct JsonFault(string Path, string Problem)
{
    public override string ToString() => $"{Path}: {Problem}";
}
