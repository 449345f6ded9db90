namespace Phone;

/// <summary>Which build of the app runs.</summary>
public enum Platform
{
    Android,
    Ios,
    Editor,
}
