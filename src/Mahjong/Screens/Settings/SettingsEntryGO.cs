/*
 * Joins an entry, which holds the data, to the labels and controls of its row on the card. Build
 * creates the row and lets the subclass add its controls; Initialize then ties it to an entry,
 * calls Setup and fills it in. After that OnBeforeShow repeats only UpdateUi, so a change of
 * value, title, enabled state or visibility appears at the next showing.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>A row of the settings. It reads its entry anew before each showing.</summary>
public abstract class SettingsEntryGO : Component, ISettingsEntryView
{
    public Label txtTitle = null!;

    private Row _row = null!;

    public SettingsEntryAbstract Entry { get; private set; } = null!;

    /// <summary>Adds a row of this kind to a card.</summary>
    public static T Build<T>(Column card) where T : SettingsEntryGO, new()
    {
        var row = card.AddRow("");
        return row.Rect.Object.Add<T>(view =>
        {
            (view._row, view.txtTitle) = (row, row.Title);
            view.AddControls(row);
        });
    }

    /// <summary>
    /// Call it once for a row: the heights are multiplied in place, so a second call would scale
    /// them again and add another icon.
    /// </summary>
    public void Initialize(SettingsEntryAbstract aEntry)
    {
        Entry = aEntry;
        txtTitle.Style = txtTitle.Style with { Alignment = aEntry.alignment, Color = aEntry.color };
        if (Object.Get<LayoutItem>() is { } room)
        {
            room.PreferredHeight *= aEntry.heightMultiplier;
            room.MinHeight *= aEntry.heightMultiplier;
        }
        if (aEntry.icon is var (name, plate))
        {
            _row.AddIcon(name, plate);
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

    /// <summary>
    /// The event is static, so a row listens only while enabled; a change of language missed
    /// meanwhile is caught up by UpdateUi before the next showing.
    /// </summary>
    protected override void OnEnabled() => LocalizationController.OnLocalizationUpdateEvent += SetupTitle;

    protected override void OnDisabled() => LocalizationController.OnLocalizationUpdateEvent -= SetupTitle;

    protected virtual void AddControls(Row row)
    {
    }

    /// <summary>Lets the row's control answer the player, once.</summary>
    protected virtual void Setup()
    {
    }

    /// <summary>Shows what the entry keeps.</summary>
    protected virtual void RefreshValue()
    {
    }

    private void SetEnabled(bool entryEnabled)
    {
        foreach (var control in Object.GetAll<Control>())
        {
            control.Interactable = entryEnabled;
        }
    }

    private void SetupTitle() => txtTitle.Text = Entry.Title;
}
