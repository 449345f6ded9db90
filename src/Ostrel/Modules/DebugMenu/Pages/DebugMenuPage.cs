using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>
/// A page of the debug menu: to define such a class is enough to have it there. Texts may carry the colours of
/// <see cref="ColorUtilities"/> and the lines of <see cref="UiUtilities"/>.
/// </summary>
public abstract partial class DebugMenuPage : Component
{
    /// <summary>A row with one button that another one may join.</summary>
    private UiRect? openPair;

    private bool hasRows;

    public abstract string PageTitle { get; }

    /// <summary>Whether players may see it, too.</summary>
    public virtual bool IsAvailableInProduction => false;

    /// <summary>Whether the menu has this page at all.</summary>
    public virtual bool ShouldCreatePage => true;

    /// <summary>Whether advertisements may lie over it, as it is about them.</summary>
    public virtual bool ShowsAds => false;

    /// <summary>For rows of kinds that the page does not offer itself.</summary>
    public Column Rows { get; internal set; } = null!;

    /// <summary>Whether the rows are made anew each time the page is shown, and not only the first time.</summary>
    protected virtual bool IsRebuiltWhenShown => false;

    protected static DebugMenuSystem MenuSystem => DebugMenuSystem.Instance;

    public TextControl AddText(string name, string? value) => AddText().Setup(name, value);

    /// <param name="name">Stands before the value.</param>
    /// <param name="getValue">Is asked while the row is seen.</param>
    /// <param name="secBetweenUpdates">How often.</param>
    public TextControl AddText(string name, Func<string?> getValue, float secBetweenUpdates = 1) =>
        AddText().Setup(name, getValue, secBetweenUpdates);

    /// <summary>A text of many lines.</summary>
    public TextControl AddLongText(string name, string? value) => AddLongText().Setup(name, value);

    /// <inheritdoc cref="AddText(string, Func{string?}, float)"/>
    public TextControl AddLongText(string name, Func<string?> getValue, float secBetweenUpdates = 1) =>
        AddLongText().Setup(name, getValue, secBetweenUpdates);

    /// <param name="name">What stands on it.</param>
    /// <param name="onClick">What a click does.</param>
    /// <param name="shouldBeGrouped">Whether it shares a row with the next such button.</param>
    /// <param name="caller">Filled in by the compiler.</param>
    public ButtonControl AddButton(
        string name, Action? onClick, bool shouldBeGrouped = false,
        [CallerArgumentExpression(nameof(onClick))] string caller = "")
    {
        var line = shouldBeGrouped && openPair is not null ? openPair : Rows.AddLine();
        openPair = shouldBeGrouped && line != openPair ? line : null;
        var button = Rows.AddButton(line, name, () => LogAndInvokeAction(name, onClick, caller));
        return button.Object.Add(new ButtonControl(button) { LabelText = name });
    }

    /// <param name="name">What stands on it.</param>
    /// <param name="pressed">Runs in every frame while it is held.</param>
    public RepeatButtonControl AddRepeatButton(string name, Action pressed)
    {
        var button = Rows.AddButton(name);
        return AddRow(button.Object, new RepeatButtonControl(button, pressed));
    }

    public ToggleControl AddToggle(string name, bool value, Action<bool> onValueChanged)
    {
        var toggle = Rows.AddToggle(name, onValueChanged);
        toggle.SetSilently(value);
        return AddRow(toggle.Object.Parent!, new ToggleControl(toggle));
    }

    public StateControl AddState(string name, Color value) => AddState().Setup(name, value);

    /// <inheritdoc cref="AddText(string, Func{string?}, float)"/>
    public StateControl AddState(string name, Func<Color> getValue, float secBetweenUpdates = 1) =>
        AddState().Setup(name, getValue, secBetweenUpdates);

    /// <param name="options">The texts to choose from.</param>
    /// <param name="callback">Gets the index of what the tester chooses.</param>
    public DropdownControl AddDropdown(IEnumerable<string> options, Action<int> callback)
    {
        var dropdown = Rows.AddDropDown(options.ToArray());
        var control = AddRow(dropdown.Object, new DropdownControl(dropdown));
        control.OnValueSelected += callback;
        return control;
    }

    /// <summary>Takes a row off this page.</summary>
    public void RemoveItem(Control item)
    {
        if (item.IsDestroyed || item.Object.GetFromParents<DebugMenuPage>() != this)
        {
            return;
        }
        var line = item.Object.Parent!;
        item.Object.Destroy();
        if (line != Rows.Object && line.Children.Count == 0)
        {
            line.Destroy();
        }
    }

    /// <summary>Takes all rows off, for a page that builds itself anew.</summary>
    public void ClearPage()
    {
        openPair = null;
        foreach (var row in Rows.Object.Children.ToArray())
        {
            row.Destroy();
        }
    }

    /// <summary>Asks the tester for a text, in a dialog of the phone. The answer comes on the main thread; after "Cancel"
    /// there is none.</summary>
    protected static Task<string> Ask(string title, string message, string hint, string button)
    {
        var answer = new TaskCompletionSource<string>();
        NativePopups.Input(title, message, hint, button, text => answer.TrySetResult(text), "Cancel", null);
        return answer.Task;
    }

    /// <summary>Opens an email for the tester to send.</summary>
    protected static void WriteEmail(string recipient, string subject, string body)
    {
        if (!Native.OpenNativeEmailComposer(recipient, subject, body))
        {
            NativePopups.Notify("Error", "No email composer", "Close", null);
        }
    }

    /// <summary>Puts the rows on the page; a tester has just opened it.</summary>
    protected abstract void AddRows();

    protected override void OnEnabled()
    {
        if (hasRows && !IsRebuiltWhenShown)
        {
            return;
        }
        hasRows = true;
        ClearPage();
        Game.Scenes.Build(() =>
        {
            AddRows();
            return this;
        });
    }

    private TextControl AddText()
    {
        var row = Rows.AddFact("");
        return AddRow(row.Value.Object.Parent!, new TextControl(row.Name, row.Value));
    }

    /// <summary>One that grows scrolls in its place, so that the buttons below it stay where they are.</summary>
    private TextControl AddLongText()
    {
        const float greatestHeight = 600;
        const float roomOfBar = 12;
        var look = ColumnLook.DenseNote;
        var plate = Rows.AddPlate("well", look);
        var text = plate.AddWindow(look with { Padding = new Margins(0, 0, roomOfBar, 0) }, greatestHeight);
        return AddRow(plate.Object, new TextControl(text.AddHeading(""), text.AddText("")));
    }

    private StateControl AddState()
    {
        var row = Rows.AddLamp("");
        return AddRow(row.Name.Object.Parent!, new StateControl(row.Name, row.Lamp));
    }

    /// <summary>Ends a pair of buttons that is still open.</summary>
    private T AddRow<T>(SceneObject row, T control) where T : Control
    {
        openPair = null;
        return row.Add(control);
    }

    /// <summary>The line is written first, so that a crash report tells which button it was.</summary>
    private void LogAndInvokeAction(string buttonText, Action? action, string caller)
    {
        var method = action is null ? "" : CalledMethod().Match(caller).Groups[1].Value;
        var line = $"{GetType().Name}->[{Tag().Replace(buttonText, "")}] caller `{method}()`";
        Game.Log.Info(line);
        Crashlytics.Log(line);
        action?.Invoke();
    }

    /// <summary>Finds the method in an expression such as <c>() => cache.Clear()</c> or <c>cache.Clear</c>.</summary>
    [GeneratedRegex(@"(\w+)(?:\(|$)")]
    private static partial Regex CalledMethod();

    [GeneratedRegex("<[^>]+>")]
    private static partial Regex Tag();
}

/// <summary>Where the page's tab stands. Pages without an order follow the others, by the names of their
/// classes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DebugPageOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>Marks the page's tab with a colour.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DebugPageTabColorAttribute(byte red, byte green, byte blue) : Attribute
{
    public Color Color { get; } = new(red / 255f, green / 255f, blue / 255f);
}

/// <summary>A page whose rows come from the caller that has asked the menu for it.</summary>
public sealed class ExternalPage : DebugMenuPage
{
    private readonly Action<ExternalPage> addRows;

    internal ExternalPage(string pageTitle, Action<ExternalPage> addRows) =>
        (PageTitle, this.addRows) = (pageTitle, addRows);

    public override string PageTitle { get; }

    protected override void AddRows() => addRows(this);
}
