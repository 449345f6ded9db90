using Engine;

namespace Ostrel;

/// <summary>One version of a text in the cloud.</summary>
public sealed class DataInfo : IJsonHooks
{
    /// <summary>Nobody saves so often: what claims to be newer is damaged, and nothing could ever follow it.</summary>
    private const int LastRevision = 1_000_000_000;

    public string Id = "";
    public string Data = "";

    /// <summary>0 for the first version, then one more each time.</summary>
    public int Revision;

    void IJsonHooks.OnAfterDeserialize()
    {
        if (Revision is < 0 or > LastRevision)
        {
            Revision = 0;
        }
    }
}
