namespace Phone;

public sealed class RemoteConfigSettings
{
    /// <summary>The app's remote configuration: a text by its key, most of them JSON. The file may hold that JSON as it
    /// is.</summary>
    public Dictionary<string, string> RemoteValues { get; } = [];
}
