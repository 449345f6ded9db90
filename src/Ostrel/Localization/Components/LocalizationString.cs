namespace Ostrel;

/// <summary>A text by its key: in the current language, else in English, else the key itself.</summary>
public sealed record LocalizationString
{
    public string LocalizationId = "";

    public static implicit operator string(LocalizationString value) =>
        LocalizationController.Get(value.LocalizationId);

    public override string ToString() => this;
}
