namespace Engine;

/// <summary>For records whose live form differs from their stored one, such as a map that is stored as two lists, and
/// for those that do not take every value.</summary>
public interface IJsonHooks
{
    /// <summary>Runs before the record is written, and before the records in it are.</summary>
    void OnBeforeSerialize()
    {
    }

    /// <summary>Runs after the record has been read, and after the records in it have. An error refuses what was
    /// read.</summary>
    void OnAfterDeserialize()
    {
    }
}
