namespace Ostrel;

/// <summary>A text by its key: in the current language, else the key itself; English is not asked.</summary>
public sealed record LocalizedString
{
    public string localizationKey = "";

    public static implicit operator string(LocalizedString value) =>
        LocalizationController.Get(value.localizationKey, value.localizationKey)!;

    public override string ToString() => this;
}
