/*
 * Checks the message bus, the registry that hands out one bus per message family, and the service
 * lookup. A Mediator delivers a raised message to the handlers subscribed to exactly its type, one
 * by one or through an interface that names several. MediatorLocator creates or finds buses, and
 * MediatorLocatorDebugger holds a call tracker for those registered once the debug device is
 * known. ServiceLocator finds objects by their own type or by one they implement.
 */
using Ostrel;

namespace OstrelTests;

public class MediatorTests
{
    public interface IGameMessage;

    public readonly record struct BrindleRoundStarted(int Number) : IGameMessage;

    public readonly record struct RoundEnded(int Number) : IGameMessage;

    /// <summary>
    /// Raised without any subscriber, to show that such a message does not appear in the tracker's
    /// report.
    /// </summary>
    public readonly record struct NobodyHears : IGameMessage;

    /// <summary>
    /// OnStarted and OnEnded are the methods that can be subscribed. OnAnything takes the common
    /// base interface and OnTwo has two parameters, so SubscribeFrom has to pass over both.
    /// </summary>
    public interface IRounds
    {
        void OnStarted(BrindleRoundStarted message);
        void OnEnded(RoundEnded message);
        void OnAnything(IGameMessage message);
        void OnTwo(RoundEnded one, RoundEnded other);
    }

    private sealed class Listener : IRounds
    {
        public List<object> Heard { get; } = [];
        public void OnStarted(BrindleRoundStarted message) => Heard.Add(message);
        public void OnEnded(RoundEnded message) => Heard.Add(message);
        public void OnAnything(IGameMessage message) => Heard.Add(message);
        public void OnTwo(RoundEnded one, RoundEnded other) => Heard.Add(one);
    }

    [Fact]
    public void Handlers_hear_exactly_their_type_in_order_as_often_as_they_subscribed()
    {
        using var game = new TestGame();
        var bus = new Mediator<IGameMessage>(trackHistory: true);
        var heard = new List<string>();
        // A named function, because the same handler is subscribed twice and later removed again.
        // A new lambda would not be recognised as the same one.
        void First(RoundEnded message) => heard.Add("first" + message.Number);
        bus.Subscribe<RoundEnded>(First);
        bus.Subscribe<RoundEnded>(_ => heard.Add("between"));
        bus.Subscribe<RoundEnded>(First);
        bus.Raise(new BrindleRoundStarted(1));
        bus.Raise(new RoundEnded(2));
        Assert.Equal(["first2", "between", "first2"], heard);
        heard.Clear();
        // Removes one subscription, the latest: "first" still runs before "between". Removing the
        // earlier one would have left them the other way round. Unsubscribing a handler that was
        // never added does nothing.
        bus.Unsubscribe<RoundEnded>(First);
        bus.Unsubscribe<BrindleRoundStarted>(_ => { });
        bus.Raise(new RoundEnded(3));
        Assert.Equal(["first3", "between"], heard);
    }

    [Fact]
    public void A_handler_may_subscribe_another_and_one_that_fails_stops_nobody()
    {
        using var game = new TestGame();
        var bus = new Mediator<IGameMessage>(trackHistory: true);
        var calls = 0;
        // A handler added during a Raise does not hear that message, so calls stays 0. The second
        // Raise reaches the one added by the first and makes it 1, while adding yet another for
        // later.
        bus.Subscribe<RoundEnded>(_ => bus.Subscribe<RoundEnded>(_ => calls++));
        bus.Raise(new RoundEnded(1));
        Assert.Equal(0, calls);
        bus.Raise(new RoundEnded(2));
        Assert.Equal(1, calls);
        // The exception is written to the log as an error and the next handler still runs, which
        // brings calls to 2.
        bus.Subscribe<BrindleRoundStarted>(_ => throw new IOException());
        bus.Subscribe<BrindleRoundStarted>(_ => calls++);
        bus.Raise(new BrindleRoundStarted(1));
        Assert.Equal(2, calls);
        Assert.IsType<IOException>(Assert.Single(game.Errors).Exception);
        Assert.Equal(
            [new RoundEnded(1), new RoundEnded(2), new BrindleRoundStarted(1)],
            bus.GetCompleteHistory().SelectMany(entry => entry.Messages));
    }

    [Fact]
    public void An_interface_subscribes_all_its_messages_at_once()
    {
        using var game = new TestGame();
        var bus = new Mediator<IGameMessage>(trackHistory: false);
        var listener = new Listener();
        bus.SubscribeFrom<IRounds>(listener);
        bus.Raise(new RoundEnded(1));
        bus.Raise(new BrindleRoundStarted(2));
        // Exactly two entries: had OnAnything been subscribed as well, each message would have
        // been heard twice.
        Assert.Equal([new RoundEnded(1), new BrindleRoundStarted(2)], listener.Heard);
        // The type argument is inferred as the class Listener here, and SubscribeFrom accepts
        // interfaces only.
        Assert.Throws<ArgumentException>(() => bus.SubscribeFrom(listener));
    }

    [Fact]
    public void Developers_see_the_calls_of_buses_registered_after_the_debug_device_is_known()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        // The bus for ICoreEvent already exists after the start, so asking with trackHistory does
        // not create another. It was registered too early to get a tracker, while the one for
        // IBrindleEvent has one.
        Assert.Same(MediatorLocator.Resolve<ICoreEvent>(), MediatorLocator.ResolveOrRegister<ICoreEvent>(true));
        Assert.Null(MediatorLocatorDebugger.Resolve<ICoreEvent>());
        Assert.NotNull(MediatorLocatorDebugger.Resolve<IBrindleEvent>());
        Assert.Null(MediatorLocator.Resolve<IGameMessage>());

        var bus = MediatorLocator.ResolveOrRegister<IGameMessage>(trackHistory: true);
        var tracker = MediatorLocatorDebugger.Resolve<IGameMessage>()!;
        bus.Subscribe<BrindleRoundStarted>(_ => { });
        bus.Subscribe<RoundEnded>(_ => { });
        bus.Raise(new BrindleRoundStarted(1));
        bus.Raise(new NobodyHears());
        // Types with a subscription are listed, in green once called and in red before. The names
        // lose their leading "Brindle", so BrindleRoundStarted appears as RoundStarted.
        Assert.Equal(
            "<color=green>Event: RoundStarted - Called: 1 time(s)</color>\n"
            + "<color=red>Event: RoundEnded - Called: 0 time(s)</color>\n", tracker.ToString());
    }

    [Fact]
    public void A_service_is_found_by_its_type_or_by_what_it_implements()
    {
        using var game = new TestGame();
        var services = new Ostrel.Messaging.ServiceLocator<object>();
        var announced = new List<object>();
        services.OnServiceRegistered += announced.Add;
        var first = new List<int>();
        Assert.True(services.TryRegister(first, throwIfExists: false));
        // An int array also implements IList<int>, but the list was registered earlier and is the
        // one found by that interface.
        Assert.True(services.TryRegister(new int[1], throwIfExists: false));
        Assert.Same(first, services.Resolve<IList<int>>());
        Assert.Null(services.Resolve<string>());
        // A second object of the same type is refused. The flag decides whether that shows as
        // false or as an exception, and the first object stays registered.
        Assert.False(services.TryRegister(new List<int>(), throwIfExists: false));
        Assert.Same(first, services.Resolve<List<int>>());
        Assert.Throws<InvalidOperationException>(() => services.TryRegister(new List<int>(), throwIfExists: true));
        var second = new List<int>();
        // The replacement takes over the first list's place, so the interface leads to it and not
        // to the array.
        services.RegisterOrReplace(second);
        Assert.Same(second, services.Resolve<IList<int>>());
        // The first list, the array and the replacement are announced; the two refused lists are
        // not.
        Assert.Equal(3, announced.Count);
    }
}
