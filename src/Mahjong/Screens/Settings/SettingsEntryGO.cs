using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>A row of the settings. It reads its entry anew before each showing.</summary>
public abstract class SettingsEntryGO : Component, ISettingsEntryView
{
    public Label txtTitle = null!;
    public Image? iconPlate;
    public Image? icon;

    public SettingsEntryAbstract Entry { get; private set; } = null!;

    public void Initialize(SettingsEntryAbstract aEntry)
    {
        Entry = aEntry;
        txtTitle.Style = txtTitle.Style with { Alignment = aEntry.alignment, Color = aEntry.color };
        if (Object.Get<LayoutItem>() is { } room)
        {
            room.PreferredHeight *= aEntry.heightMultiplier;
            room.MinHeight *= aEntry.heightMultiplier;
        }
        iconPlate?.Object.SetActive(aEntry.icon is not null);
        if (aEntry.icon is var (name, plate) && iconPlate is not null && icon is not null)
        {
            icon.Sprite = Build.Icon(name);
            iconPlate.Color = plate;
        }
        Setup();
        UpdateUi();
    }

    public void UpdateUi()
    {
        RefreshValue();
        SetupTitle();
        SetEnabled(Entry.enabled);
        SetVisible(Entry.Visible);
    }

    public virtual void OnBeforeShow() => UpdateUi();

    public void SetVisible(bool entryVisible) => Object.SetActive(entryVisible);

    protected override void OnEnabled() => LocalizationController.OnLocalizationUpdateEvent += SetupTitle;

    protected override void OnDisabled() => LocalizationController.OnLocalizationUpdateEvent -= SetupTitle;

    /// <summary>Lets the row's control answer the player, once.</summary>
    protected abstract void Setup();

    protected abstract void SetEnabled(bool entryEnabled);

    protected abstract void RefreshValue();

    private void SetupTitle() => txtTitle.Text = Entry.Title;
}
