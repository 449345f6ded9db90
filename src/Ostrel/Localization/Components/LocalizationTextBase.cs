using Engine;

namespace Ostrel;

/// <summary>Fills the label on its object. When no language has the key, the label keeps its text.</summary>
public abstract class LocalizationTextBase : LocalizationComponent
{
    public LocalizationString LocalizedString = new();

    public virtual string GetLocalizedValue() => LocalizationController.Get(LocalizedString.LocalizationId);

    protected override void OnLocalizationUpdate()
    {
        var text = GetLocalizedValue();
        if (text != LocalizedString.LocalizationId)
        {
            UpdateComponentText(text);
        }
    }

    protected virtual void UpdateComponentText(string text)
    {
        if (Object.Get<Label>() is { } label)
        {
            label.Text = text;
        }
    }
}

public sealed class LocalizationText : LocalizationTextBase;

public sealed class LocalizationRichLabel : LocalizationTextBase;
