/*
 * Checks the hooks of the inventory's remote configuration, which make a granted item hand out
 * others that the player does not hold yet. The configuration is put together from the hooks field
 * while the game starts, so a test has to set the field and restart the game, which Start does.
 * Tests then grant items and compare Holdings, the events heard or the Warnings logged.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class HookTests : IDisposable
{
    /// <summary>
    /// The later of the two entries wins, so a capacity of 2 for "last" tells Start that the
    /// configuration is in force. The duplicate also provokes the warning about several capacities.
    /// </summary>
    private const string Capacities = """[{"ItemId":"last","Capacity":1},{"ItemId":"last","Capacity":2}]""";

    private readonly TestGame game;
    private string hooks = "";

    /// <summary>
    /// The start hook reads the hooks field when it runs, not when it is built, so each restart
    /// picks up the current value.
    /// </summary>
    public HookTests() => game = new TestGame(
        () => Inventory.CreateInstance().Initialize(
            new MockDataCloud(), new Ostrel.TimeProvider(new FakeOnlineTime()), RemoteConfig.Instance),
        [
            new(StartPhase.CodeLoaded, () => Device.Current.Settings.RemoteConfig.RemoteValues["InventoryConfig"] =
                $$"""{"Hooks":[{{hooks}}],"Capacities":{{Capacities}}}"""),
            .. OstrelStart.Hooks,
        ]);

    private static Inventory Held => Inventory.Instance!;

    private static string Holdings => string.Join(' ', Held.Items.Select(item => item.ItemId + item.Count));

    private IEnumerable<string> Warnings =>
        game.Messages.Where(message => message.Level == LogLevel.Warning).Select(message => message.Text);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_hooked_item_gives_what_the_player_lacks_whichever_way_it_is_granted()
    {
        Start(Hook("box", "hook_first_not_exist", "a", "b", "c"), Hook("bag", "hook_random_not_exist", "d", "e", "f"));
        Held.AddItem("a", 1);
        // A count of 0 still sets off the hook. As "a" is held already, the first item lacking is
        // "b".
        Held.AddItem("box", 0);
        Assert.Equal("a1 b1", Holdings);
        var heard = new List<string>();
        Held.OnItemsAdded += items => heard.Add(string.Join(' ', items.Select(item => item.ItemId)));
        // Only "c" is left to give, so the second box yields nothing. The gift is announced before
        // the boxes, which are named in the event but never enter the holdings.
        Held.AddItemConfigs([new ItemConfig { ItemId = "box" }, new ItemConfig { ItemId = "box" }]);
        Assert.Equal(["c", "box box"], heard);
        Held.AddTemporaryItem("box", 60, true);
        Assert.Equal("a1 b1 c1", Holdings);
        Assert.Empty(Held.GetTemporaryItems());
        // Four grants for three items: the last finds nothing lacking, and the count of 5 does not
        // multiply the gift. The order is random, so the holdings are sorted before they are
        // compared.
        for (var i = 0; i < 4; i++)
        {
            Held.AddItem("bag", 5);
        }
        Assert.Equal("a1 b1 c1 d1 e1 f1", string.Join(' ', Holdings.Split(' ').Order()));
    }

    [Fact]
    public void Hooks_that_name_each_other_come_to_an_end()
    {
        Start(Hook("box", "hook_first_not_exist", "bag"), Hook("bag", "hook_first_not_exist", "box"));
        Held.AddItem("box", 1);
        Assert.Equal("", Holdings);
    }

    [Fact]
    public void A_faulty_hook_costs_only_itself()
    {
        // An unknown hook or unreadable data leaves x and y as plain items. Of the two hooks for
        // box the later one counts, and its empty id is passed over, which gives b. The 3 of
        // "last" are cut to its capacity of 2.
        Start(
            Hook("x", "hook_unknown", "a"), """{"ItemId":"y","Hook":"hook_first_not_exist","Data":[1]}""",
            Hook("box", "hook_first_not_exist", "a"), Hook("box", "hook_first_not_exist", "", "b"));
        foreach (var item in (string[])["x", "y", "box", "last"])
        {
            Held.AddItem(item, 3);
        }
        Assert.Equal("x3 y3 b1 last2", Holdings);
        foreach (var part in (string[])["No hook handler for hook_unknown", "hook of y", "box has several hooks",
            "hook of box", "last has several capacities"])
        {
            Assert.Single(Warnings, warning => warning.Contains(part, StringComparison.Ordinal));
        }
    }

    [Theory]
    [InlineData("""{"ItemId":"box","Hook":"hook_first_not_exist"}""")]
    [InlineData("""{"ItemId":1,"Hook":"hook_first_not_exist","Data":{}}""")]
    [InlineData("[]")]
    public void An_entry_that_lacks_something_discards_the_whole_record(string entry)
    {
        // Start would wait in vain here, since the capacities are discarded together with the bad
        // entry; the warning is awaited instead.
        hooks = entry;
        game.Restart();
        game.RunUntil(() => Warnings.Any(warning => warning.Contains("[INV] Error deserializing")));
        Assert.Equal(int.MaxValue, Held.GetItemsCapacity("last"));
        _ = game.Errors;
    }

    /// <summary>
    /// Data is carried as raw JSON text: 1.50 keeps its final zero and é is not escaped.
    /// </summary>
    [Theory]
    [InlineData("""{"Items":[{"ItemId":"é"}],"n":1.50}""")]
    [InlineData("null")]
    [InlineData("7")]
    public void Any_settings_survive_writing_and_reading(string data)
    {
        var text = DataCache.Serialize(new HookConfig { ItemId = "box", Hook = "h", Data = data });
        Assert.Equal($$"""{"ItemId":"box","Hook":"h","Data":{{data}}}""", text);
        Assert.Equal(data, DataCache.Deserialize<HookConfig>(text)!.Data);
    }

    private static string Hook(string item, string kind, params string[] gives)
    {
        var items = string.Join(',', gives.Select(id => $$"""{"ItemId":"{{id}}"}"""));
        // The space between the last two braces is needed: in a string with two dollar signs, a
        // pair of closing braces ends an interpolation.
        return $$"""{"ItemId":"{{item}}","Hook":"{{kind}}","Data":{"Items":[{{items}}]} }""";
    }

    private void Start(params string[] entries)
    {
        hooks = string.Join(',', entries);
        game.Restart();
        game.RunUntil(() => Held.GetItemsCapacity("last") == 2);
    }
}
