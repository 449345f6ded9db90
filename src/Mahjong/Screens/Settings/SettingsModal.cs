/*
 * Runs the settings screen: Setup makes a row and a separator for each entry, and OnBeforeShow
 * refreshes the rows and separators and bans two kinds of advertisement. OnHidden lifts the bans
 * and hides the open sub-panels. _activeSubPanels holds those panels with the top one last;
 * AddSubPanel and RemoveSubPanel keep it in step with the blocker over the list. Changes that rows
 * report go through Tell to the listeners of OnSettingInvoked. Work for a single entry runs inside
 * TryWith, so a failure is logged and the other entries still get their turn.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>The settings: a row for each entry, and panels that open over the list. Advertisements that lie on the display
/// are out of sight meanwhile.</summary>
public sealed class SettingsModal : AbstractShowable, IQuestionProvider, ISubPanelParent
{
    private static readonly AppValue<Listeners> Invoked = new(() => new Listeners());

    public Column entriesParent = null!;
    public ScrollView scroll = null!;
    public UiRect subPanelsParent = null!;

    /// <summary>Keeps taps from the list while a sub-panel covers it.</summary>
    public SceneObject entriesBlocker = null!;

    public SettingsTopBar topBar = null!;

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<SettingsEntryAbstract> entries = [];

    public Func<Column, SceneObject> separatorPrefab = card => card.AddSeparator();
    public Func<Column, SettingsEntryGO> booleanEntryPrefab = SettingsEntryGO.Build<SettingsBooleanEntryGO>;
    public Func<Column, SettingsEntryGO> stringListEntryPrefab = SettingsEntryGO.Build<SettingsStringListEntryGO>;
    public Func<Column, SettingsEntryGO> integerPrefab = SettingsEntryGO.Build<SettingsIntegerSliderGO>;
    public Func<Column, SettingsEntryGO> spritesPrefab = SettingsEntryGO.Build<SettingsSpriteListEntryGO>;
    public Func<Column, SettingsEntryGO> subPanelPrefab = SettingsEntryGO.Build<SettingsSubPanelEntryGO>;
    public Func<Column, SettingsEntryGO> actionPrefab = SettingsEntryGO.Build<SettingsActionEntryGO>;
    public Func<Column, SettingsEntryGO> headerPrefab = SettingsEntryGO.Build<SettingsHeaderEntryGO>;

    /// <summary>Without one the phone asks the questions.</summary>
    public Func<SceneObject, HvConfirmationPrompt>? confirmationPromptPrefab;

    private readonly List<(SettingsEntryGO View, SceneObject Separator)> _rows = [];
    private readonly List<SettingsSubPanel> _activeSubPanels = [];
    /// <summary>
    /// The same object is added for both kinds of advertisement and handed back in OnHidden to lift
    /// exactly these bans.
    /// </summary>
    private readonly AdVisibilityBan _visibilityBan = new("Setting");
    private IQuestionProvider? _questionProvider;

    /// <summary>Hears of each entry that the player has changed.</summary>
    public static event Action<SettingsEntryAbstract>? OnSettingInvoked
    {
        add => Invoked.Value.Actions += value;
        remove => Invoked.Value.Actions -= value;
    }

    public UiRect SubPanelsParentRect => subPanelsParent;

    public IReadOnlyList<SettingsSubPanel> ActiveSubPanels => _activeSubPanels;

    public SettingsTopBar SettingsTopBar => topBar;

    public void Question(QuestionFields questionFields, Action<bool>? onUserChoiceMade)
    {
        _questionProvider ??= CreateQuestionProvider();
        _questionProvider.Question(questionFields, onUserChoiceMade);
    }

    /// <summary>
    /// The caller keeps the reference: a panel is built when it is null or no longer alive, written
    /// back, and reused at later calls.
    /// </summary>
    public void AddSubPanel<T>(Func<SceneObject, T> subPanelPrefab, [NotNull] ref T? subPanelInstance)
        where T : SettingsSubPanel
    {
        if (!subPanelInstance.IsAlive())
        {
            subPanelInstance = Game.Scenes.Build(() => subPanelPrefab(subPanelsParent.Object));
            subPanelInstance.SetupSubPanel(this);
            subPanelInstance.ignoreTimeScale = ignoreTimeScale;
        }
        // The end of the list marks the top, so an open panel moves there and is only brought to
        // the front. With A and B open, adding A gives B, A.
        var wasOpen = _activeSubPanels.Remove(subPanelInstance);
        _activeSubPanels.Add(subPanelInstance);
        if (wasOpen)
        {
            subPanelInstance.Object.MoveToFront();
            return;
        }
        entriesBlocker.SetActive(true);
        subPanelInstance.Show();
    }

    /// <summary>
    /// A sub-panel calls this as it starts to hide, so it leaves the list by itself. The one
    /// beneath is prepared again; when none is left, the modal takes back the bar and the list
    /// accepts taps.
    /// </summary>
    public void RemoveSubPanel(SettingsSubPanel subPanelInstance)
    {
        _activeSubPanels.Remove(subPanelInstance);
        if (_activeSubPanels.Count > 0)
        {
            _activeSubPanels[^1].PrepareToShow();
        }
        else
        {
            TakeControlOfTopBar();
        }
        entriesBlocker.SetActive(_activeSubPanels.Count > 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SafeAreaAdjuster.Fit(ParentRect.Object.Children[0].Rect!);
    }

    protected override void Setup()
    {
        TakeControlOfTopBar();
        foreach (var entry in entries)
        {
            // When CreateRow throws, the pair is not stored, so the later loops over the rows
            // never meet a failed entry.
            TryWith(entry, () =>
            {
                var row = Game.Scenes.Build(() => CreateRow(entry));
                _rows.Add((row, separatorPrefab(entriesParent)));
            });
        }
    }

    protected override void OnBeforeShow()
    {
        base.OnBeforeShow();
        foreach (var (view, _) in _rows)
        {
            TryWith(view.Entry, view.OnBeforeShow);
        }
        // Needs the visibility that the rows' own OnBeforeShow has just set.
        ShowSeparators();
        AdVisibilityBanManager.AddBan(HVAdType.Banner, _visibilityBan);
        AdVisibilityBanManager.AddBan(HVAdType.MediumRect, _visibilityBan);
        scroll.NormalizedPosition = new(0, 1);
    }

    protected override void OnHidden()
    {
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, _visibilityBan);
        AdVisibilityBanManager.RemoveBan(HVAdType.MediumRect, _visibilityBan);
        base.OnHidden();
        // Hiding a panel calls RemoveSubPanel, which changes the list, so the loop runs over a
        // copy.
        foreach (var subPanel in _activeSubPanels.ToArray())
        {
            subPanel.Hide();
        }
    }

    private static void TryWith(SettingsEntryAbstract entry, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Debug.LogException(new InvalidOperationException($"The setting {entry.Name} failed", exception));
        }
    }

    /// <summary>
    /// The modal's own state of the bar: the secondary button closes the settings, and the null
    /// hides the back button.
    /// </summary>
    private void TakeControlOfTopBar() => topBar.TakeControl("Settings", OnCloseClicked, "Close", null);

    /// <summary>
    /// A sub-panel entry is an action entry too, so its case must come first. An entry that matches
    /// no case becomes a header.
    /// </summary>
    private SettingsEntryGO CreateRow(SettingsEntryAbstract entry) => entry switch
    {
        SettingsBooleanEntry => CreateValueRow<bool>(entry, booleanEntryPrefab),
        SettingsStringListEntry => CreateValueRow<string>(entry, stringListEntryPrefab),
        SettingsIntegerEntry => CreateValueRow<int>(entry, integerPrefab),
        SettingsSpriteListEntry => CreateValueRow<int>(entry, spritesPrefab),
        SettingsSubPanelEntry subPanel => Create<SettingsSubPanelEntryGO>(
            entry, subPanelPrefab, row => row.Initialize(subPanel, this)),
        SettingsActionEntry => CreateValueRow<SettingsActionEntry>(entry, actionPrefab),
        _ => Create<SettingsEntryGO>(entry, headerPrefab, row => row.Initialize(entry)),
    };

    private SettingsValueEntryGO<T> CreateValueRow<T>(
        SettingsEntryAbstract entry, Func<Column, SettingsEntryGO> prefab) =>
        Create<SettingsValueEntryGO<T>>(entry, prefab, row => row.Initialize(entry, Tell, this));

    /// <summary>Leaves nothing behind when the row cannot be made.</summary>
    private T Create<T>(SettingsEntryAbstract entry, Func<Column, SettingsEntryGO> prefab, Action<T> initialize)
        where T : SettingsEntryGO
    {
        var view = (SettingsEntryGO)(entry.customViewPrefab ?? prefab)(entriesParent);
        try
        {
            // A custom view of the wrong type fails this cast, and its row is then destroyed as
            // after any other failure.
            initialize((T)view);
            return (T)view;
        }
        catch
        {
            view.Object.Destroy();
            throw;
        }
    }

    /// <summary>A line lies between two rows that are seen.</summary>
    private void ShowSeparators()
    {
        // Goes from the bottom up, as a line depends on the rows below it. With A seen, B hidden
        // and C seen, C is the last and gets no line, B gets none, and A gets one because C was
        // seen.
        var isLast = true;
        foreach (var (view, separator) in _rows.AsEnumerable().Reverse())
        {
            separator.SetActive(view.Object.IsActive && !isLast);
            isLast &= !view.Object.IsActive;
        }
    }

    private void Tell(SettingsEntryAbstract entry) => TryWith(entry, () => Invoked.Value.Raise(entry));

    private IQuestionProvider CreateQuestionProvider()
    {
        if (confirmationPromptPrefab is null)
        {
            return new NativeModalsWrapper();
        }
        var prompt = Game.Scenes.Build(() => confirmationPromptPrefab(Object));
        // The prompt is kept in _questionProvider for later questions, so closing must not destroy
        // it.
        prompt.destroyOnClose = false;
        prompt.showTransitionAnimation = TransitionAnimation.SwipeUp;
        prompt.hideTransitionAnimation = TransitionAnimation.SwipeDown;
        return prompt;
    }

    private sealed class Listeners
    {
        public event Action<SettingsEntryAbstract>? Actions;

        /// <summary>
        /// An event can be raised only inside the class that declares it, hence this method for the
        /// modal.
        /// </summary>
        public void Raise(SettingsEntryAbstract entry) => Actions?.Invoke(entry);
    }
}
