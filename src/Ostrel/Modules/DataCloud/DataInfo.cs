namespace Ostrel;

/// <summary>One version of a text in the cloud.</summary>
public sealed class DataInfo
{
    public string Id = "";
    public string Data = "";

    /// <summary>0 for the first version, then one more each time.</summary>
    public int Revision;
}
