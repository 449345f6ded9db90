/*
 * Lets developers look at the rating module's stored data and set off its questions by hand. Each
 * row goes through the Module property when it is used, so the page can be built before the module
 * is ready. The "Try" rows keep the module's own conditions, while the "Force Show" rows skip
 * them.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class AppRatingDebugMenu : DebugMenuPage
{
    public override string PageTitle => "App Rating";

    /// <summary>
    /// Null until the module is ready; buttons then ask nothing and texts show a substitute or
    /// nothing.
    /// </summary>
    private static AppRatingModule? Module => AppRatingModule.Instance is { Ready: true } module ? module : null;

    protected override void AddRows()
    {
        AddText("Handled Manually", () => Module?.IsHandledManually.ToString());
        AddButton("Force Trigger Event", () => Module?.TriggerEvent());
        AddLongText("Data", GetData);
        AddQuestion("Try Show AppRating", module => module.TryShowAppRatingPopup());
        AddQuestion("Try Show Fake AppRating", module => module.TryShowFakeAppRating());
        AddQuestion("Force Show Fake AppRating", module => module.ShowFakeAppRating());
        AddButton("Increase Event Count", IncreaseEventCount);
        AddQuestion("Force Show Native AppRating", module => module.ShowNativeRatingPopup());
    }

    private static string GetData()
    {
        if (Module?.Data is not { } data)
        {
            return "Module is NULL".ToYellow();
        }
        var text = new StringBuilder();
        // Reads public fields by reflection, so a new field of StoredData appears by itself, but a
        // property would not.
        foreach (var field in data.GetType().GetFields())
        {
            text.AppendValue(field, data);
        }
        return text.ToString();
    }

    private static void IncreaseEventCount()
    {
        if (Module is { } module)
        {
            // TryShowAppRatingPopup adds one before it demands more than 10, so from 0 ten presses
            // are enough for its count condition.
            module.Data.EventCount++;
            module.SaveData();
        }
    }

    /// <summary>What asks the player needs the display for itself.</summary>
    private void AddQuestion(
        string name, Action<AppRatingModule> ask, [CallerArgumentExpression(nameof(ask))] string caller = "") =>
        AddButton(
            name,
            () =>
            {
                // The menu closes even when the module is not ready.
                MenuSystem.CloseMenu();
                if (Module is { } module)
                {
                    ask(module);
                }
            },
            caller: caller);
}
