namespace Phone;

public enum ConsentNeed
{
    Unknown,
    NotRequired,
    Required,
    Obtained,
}

/// <summary>What the phone knows of the player's answer in the consent form.</summary>
public sealed class ConsentRecord
{
    private const string FileName = "consent";

    public ConsentNeed Need { get; set; }

    /// <summary>Whether the player said yes.</summary>
    public bool IsGiven { get; set; }

    public static ConsentRecord Read() => Device.Current.Storage.Read<ConsentRecord>(FileName);

    public void Write() => Device.Current.Storage.Write(FileName, this);
}
