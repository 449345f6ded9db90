/*
 * Shows developers what the cross promotion works with: the entries in the configuration, those
 * from the resource provider, and the sorted list that players get. Comparing the last two shows
 * what the sorting provider dropped or moved. The page reads the CrossPromo module and changes
 * nothing in it, and where the module or its providers don't exist yet the lists come out empty.
 */
using System.Text;
using System.Text.Json;
using Engine;
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class CrossPromoDebugMenu : DebugMenuPage
{
    private const string Line = "--------------------";

    public override string PageTitle => "Cross Promo";

    private static IReadOnlyList<GameEntry> LocalEntries => CrossPromo.Instance?.ResourceProvider?.Entries ?? [];

    protected override void AddRows()
    {
        AddButton("Open Mini Store", OpenMiniStore);
        AddButton("Dump RCSortingProvider structure", DumpSortingStructure);
        AddLongText("Data", GetData);
    }

    private static void OpenMiniStore()
    {
        MenuSystem.CloseMenu();
        // Does nothing when no mini store panel is found.
        Game.Current.Scenes.Find<UiMiniStoreIconsPanel>()?.Open("CpDebugMenu");
    }

    /// <summary>Writes the remote value that shows every game in the order in which they ship.</summary>
    private static void DumpSortingStructure()
    {
        var structure = new OrderedDictionary<string, bool>();
        // OfType drops the entries whose id is null, which couldn't serve as keys.
        foreach (var id in LocalEntries.Select(entry => entry.Id).OfType<string>())
        {
            // The indexer accepts a repeated id, which keeps its first place, where Add would
            // throw. Ids a, b, a give {"a":true,"b":true}, the shape that
            // RemoteConfigSortingProvider reads.
            structure[id] = true;
        }
        Debug.Log(JsonSerializer.Serialize(structure));
    }

    private static string GetData()
    {
        var module = CrossPromo.Instance;
        var text = new StringBuilder("Database Entries: ".Bold()).AppendLine();
        foreach (var entry in OstrelConfig.Instance?.CrossPromo.InUse.Entries.WithoutGaps() ?? [])
        {
            text.AppendLine($"{entry.AppName} ({entry.Id})").AppendLine($" - IconName: {entry.IconName}")
                .AppendLine($" - TrackId: {entry.TrackId}").AppendLine($" - AppAction: {entry.AppAction}");
        }
        // Counter is the running count of turns and isn't wrapped here. With 5 games a value of 7
        // means that NextEntry returns index 2 next, as 7 % 5 is 2.
        text.AppendLine().AppendLine("Game Entry Data".Bold()).AppendLine(Line)
            .AppendLine($"Featured Icon index: {module?.Counter}")
            .AppendLine($"ResourceProvider: {module?.ResourceProvider?.GetType().Name}")
            .AppendLine($"SortingProvider: {module?.SortingProvider?.GetType().Name}");
        AddList("Original Data", LocalEntries, _ => "");
        AddList("Sorted Data", module?.Entries ?? [], entry =>
            ", " + (DeviceApps.IsInstalled(entry.Id!) ? "installed".ToYellow() : "new".ToGreen()));
        return text.ToString();

        // Appends to the same text as the code above, so the calls have to come before ToString,
        // in the order in which the lists should appear.
        void AddList(string name, IReadOnlyList<GameEntry> entries, Func<GameEntry, string> getState)
        {
            text.AppendLine(Line).AppendLine(name.Bold());
            foreach (var (index, entry) in entries.Index())
            {
                // Numbers start at 1 and have at least two digits: index 0 is shown as 01.
                text.AppendLine($"{index + 1:00}. {entry.AppName}, {entry.Id}{getState(entry)}");
            }
        }
    }
}
