namespace Ostrel;

/// <summary>What players say of the game when they share it, and through which app. Texts are keys.</summary>
public sealed class SharingConfig
{
    /// <summary>Stands after every text.</summary>
    public string? AppLink;

    public string? SharingPopupTitle;
    public string? SharingSubject;

    /// <summary>One of them is taken each time.</summary>
    public List<string?>? SharingMessages;

    public List<SharingCountryConfig?>? CountryConfigs;

    /// <summary>The first of these apps that is there gets the text.</summary>
    public List<string?>? SharingAppPriorityUS = [nameof(SharingApp.facebook), nameof(SharingApp.whatsapp)];

    /// <summary>The same outside the United States.</summary>
    public List<string?>? SharingAppPriority = [nameof(SharingApp.whatsapp), nameof(SharingApp.facebook)];

    public IReadOnlyList<string?> AppPriorityList =>
        (Native.CountryCode == "US" ? SharingAppPriorityUS : SharingAppPriority) ?? [];
}

/// <summary>The apps that players of one language see first when they choose themselves.</summary>
public sealed class SharingCountryConfig
{
    /// <summary>A piece of the language's English name. "Default" is for all others.</summary>
    public string? SystemLangPattern;

    public List<string>? SharingAppPriority;
}
