/*
 * Builds a page of buttons that raise the hub's round, end-of-game and distraction events by hand.
 * Each button's code looks up the EventManager singleton only when pressed. The list of waiting
 * popups is plain text read while the rows are built, so it goes stale until Refresh or a rebuild.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Tells the hub's listeners of rounds that nobody plays, and lists the popups that wait.</summary>
public sealed class EventManagerDebugMenu : DebugMenuPage
{
    private const string Mode = "debug page";

    private static EventManager Events => EventManager.Instance;

    public override string PageTitle => "Event Manager";

    protected override bool IsRebuiltWhenShown => true;

    protected override void AddRows()
    {
        AddButton("Game Round Started", () => Events.EmitGameRoundStarted(Mode));
        AddButton("Game Round Finished", () => Events.EmitGameRoundFinished(Mode, 0));
        AddButton("End Game", () => Events.EmitGameEnded());
        AddButton("Can Distract User", DistractUser);
        AddText("---------------", "---------------");
        var distractions = AddLongText("Upcoming Distractions", Events.LogOfDistractions());
        AddButton("Refresh list", () => distractions.ValueText = Events.LogOfDistractions());
    }

    private static void DistractUser()
    {
        // Listeners of the event run with the menu already closed.
        MenuSystem.CloseMenu();
        Events.EmitOnCanDistractUser();
    }
}
