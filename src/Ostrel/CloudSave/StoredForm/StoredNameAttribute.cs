namespace Ostrel.CloudSave;

/// <summary>Lets stored copies of the player's progress name this class. They keep the full name that it had when the
/// first of them was written.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StoredNameAttribute(string name) : Attribute
{
    public string Name => name;
}
