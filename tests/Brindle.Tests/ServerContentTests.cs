/*
 * Checks how properties that the publisher assigns to a user are announced, saved in SCP.data and
 * announced again at the next start. Send transmits one event and waits for its answer, and the
 * event's name matters: an answer to client_init replaces all that was known, an answer to another
 * event only adds or changes. Start subscribes and starts the service, and has to be called again
 * after each restart.
 */
using Pellar;
using Phone;

namespace BrindleTests;

public sealed class ServerContentTests : IDisposable
{
    private readonly PublishedGame game = new();
    private readonly List<string> announced = [];

    public ServerContentTests() => Start();

    public void Dispose() => game.Dispose();

    private static Dictionary<string, string> Assigned => Device.Current.Settings.Publisher.UserProperties;

    private string Saved => File.ReadAllText(game.PathOf("SCP.data"));

    [Fact]
    public void What_the_publisher_assigns_is_kept_until_it_is_missing_in_the_answer_to_a_new_session()
    {
        Assigned["segment"] = "a";
        Assigned["group"] = "1";
        Send("match");
        Assert.Equal(["segment=a", "group=1"], announced);
        Assigned["segment"] = "b";
        // Missing from the answer to a match, the group is neither announced as gone nor
        // forgotten: it returns after the restart.
        Assigned.Remove("group");
        Send("match");
        Assert.Equal(["segment=b"], announced);
        var saved = File.GetLastWriteTimeUtc(game.PathOf("SCP.data"));
        Send("match");
        // An answer that changes nothing must not write the file again.
        Assert.Equal(saved, File.GetLastWriteTimeUtc(game.PathOf("SCP.data")));

        game.Restart();
        Start();
        Assert.Equal(["segment=b", "group=1"], announced);
        Send("match");
        Assert.Empty(announced);
        // An answer that cannot be read must not pass for one without properties, which would
        // clear everything.
        Device.Current.Settings.Publisher.Events.Outcome = ServerOutcome.NoJson;
        Send("client_init");
        Assert.Empty(announced);
        Device.Current.Settings.Publisher.Events.Outcome = ServerOutcome.Success;
        // The segment is not assigned any more since the restart. The new session therefore
        // announces the group again, though its value is the same, and the segment with an empty
        // value.
        Assigned["group"] = "1";
        Send("client_init");
        Assert.Equal(["group=1", "segment="], announced);
        Assert.Equal("""{"U":[{"type":"user_property","name":"group","value":"1"}]}""", Saved);
        Assigned.Clear();
        Send("client_init");
        Assert.Equal(["group="], announced);
        Assert.Equal("{}", Saved);
    }

    [Fact]
    public void A_damaged_part_is_reported_and_the_others_hold()
    {
        game.Close();
        File.WriteAllText(game.PathOf("SCP.data"), """
            {
                "U": [
                    7, { "name": "a" }, { "type": "user_property", "name": 1, "value": "b" }, { "type": "other" },
                    { "type": "cms", "model": "m" }, { "type": "cms", "model": "m", "segment": "s" }
                ],
                "V": null
            }
            """);
        game.Restart();
        Start();
        // Only the last of the six entries is complete. A cms entry is announced with its model as
        // the name and its segment as the value.
        Assert.Equal(["m=s"], announced);
        Assert.Equal(2, game.Errors.Count);

        game.Close();
        File.WriteAllText(game.PathOf("SCP.data"), "{");
        game.Restart();
        Start();
        Assert.Empty(announced);
        Assert.Single(game.Errors);
        Assert.True(File.Exists(game.PathOf("SCP.data.damaged")));
    }

    private void Start()
    {
        announced.Clear();
        var hub = EventDispatcher.GlobalInstance;
        // The last argument is the owner by which RemoveSubscriber finds the handler. The one that
        // throws must be gone before the service starts, while the second, owned by the list,
        // stays. Subscribing comes first because saved properties are announced during the start.
        hub.AddSubscriber(UserProperty.Type, (_, _) => throw new InvalidOperationException("gone"), this);
        hub.RemoveSubscriber(this);
        hub.AddSubscriber(UserProperty.Type, (_, news) => Note((UserProperty)news[0]!), announced);
        game.StartService();

        void Note(UserProperty property) => announced.Add($"{property.Name}={property.Value}");
    }

    private void Send(string name)
    {
        announced.Clear();
        var isOver = false;
        Brindle.Instance.TransmitWithResponse(name, "{}", _ => isOver = true);
        game.RunUntil(() => isOver);
    }
}
