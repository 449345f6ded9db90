namespace Phone;

/// <summary>What becomes of an advertisement that the app asks for.</summary>
public enum AdOutcome
{
    Fill,
    NoFill,

    /// <summary>The app hears nothing for as long as this is set.</summary>
    NoAnswer,

    /// <summary>It loads, but there is nothing to see when the app wants to show it.</summary>
    FailsToShow,

    /// <summary>It loads, and then the app hears nothing of it.</summary>
    NeverOpens,

    /// <summary>It opens, but the app does not hear of its end.</summary>
    NeverEnds,
}
