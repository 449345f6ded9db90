namespace Phone;

/// <summary>
/// Makes a class part of the phone's Java side, where the app finds it by this full name. Its public members are what
/// Java offers: they carry their Java names to the letter, and take exactly the types that Java takes.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class JavaNameAttribute(string name) : Attribute
{
    public string Name => name;
}
