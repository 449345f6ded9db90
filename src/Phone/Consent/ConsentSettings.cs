namespace Phone;

/// <summary>How the consent plugin answers. Without a network its requests fail.</summary>
public sealed class ConsentSettings
{
    /// <summary>Whether the player's country wants the form at all.</summary>
    public bool IsConsentRequired { get; set; } = true;

    /// <summary>Asks whether the player's answer is still wanted.</summary>
    public ConsentOutcome ConsentInfo { get; set; }

    /// <summary>Shows the form to a player who has not answered yet.</summary>
    public ConsentOutcome ConsentForm { get; set; }

    /// <summary>Shows the form to a player who wants to choose anew.</summary>
    public ConsentOutcome PrivacyOptions { get; set; }
}

/// <summary>How a request to the consent plugin ends.</summary>
public enum ConsentOutcome
{
    Success,
    Failure,

    /// <summary>Succeeds when the app has stopped waiting.</summary>
    Late,

    Never,
    Throws,
}
