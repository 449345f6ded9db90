namespace Ostrel.CloudSave;

/// <summary>How far the cloud save has got.</summary>
public enum Status
{
    Initializing,

    /// <summary>The cloud copy stays out of reach until the app starts anew.</summary>
    Warning,

    Error,
    Ready,
}
