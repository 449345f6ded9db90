namespace Ostrel;

/// <summary>A text by its key: in the current language, else in English, else the key itself.</summary>
public sealed record LocalizationString
{
    public string LocalizationId = "";

    public static implicit operator string(LocalizationString value) =>
        LocalizationController.Get(value.LocalizationId);

    public override string ToString() => this;
}

/// <summary>A text by its key: in the current language, else the key itself; English is not asked.</summary>
public sealed record LocalizedString
{
    public string localizationKey = "";

    public static implicit operator string(LocalizedString value) =>
        LocalizationController.Get(value.localizationKey, value.localizationKey)!;

    public override string ToString() => this;
}
