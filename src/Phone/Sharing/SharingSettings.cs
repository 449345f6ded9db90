namespace Phone;

public sealed class SharingSettings
{
    /// <summary>What comes of it when the player sends something.</summary>
    public ShareResult Result { get; set; } = ShareResult.Shared;
}

public enum ShareResult
{
    Unknown,
    Shared,
    NotShared,

    /// <summary>The app that should pass it on refuses it.</summary>
    Error,
}
