namespace Phone;

public sealed class InstallationSettings
{
    /// <summary>How many requests fail after the start.</summary>
    public int Failures { get; set; }

    /// <summary>Whether the answers are empty.</summary>
    public bool AreAnswersEmpty { get; set; }
}
