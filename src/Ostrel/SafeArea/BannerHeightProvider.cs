using Engine;

namespace Ostrel;

/// <summary>
/// The room that the footer advertisement takes, in pixels. It is remembered from start to start, so that screens keep
/// their place; every change is told as an event and as a message.
/// </summary>
public static class BannerHeightProvider
{
    internal const string StoredHeightKey = "Game_LastFooterHeight";

    private static readonly AppValue<State> Running = new(() => new State());

    public static event Action<int>? OnFooterHeightChanged
    {
        add => Running.Value.HeightChanged += value;
        remove => Running.Value.HeightChanged -= value;
    }

    public static int FooterHeight
    {
        get
        {
            var height = Running.Value.Height ??= Preferences.GetInt(
                StoredHeightKey, (int)MathF.Round(Native.AdDefaultHeightInPx));
            Game.Current.Log.Info($"[BannerHeightProvider]: FooterHeightRequested: {height}");
            return height;
        }
        set
        {
            var state = Running.Value;
            if (state.Height == value)
            {
                return;
            }
            state.Height = value;
            Preferences.SetInt(StoredHeightKey, value);
            state.CoreMediator.Raise(new FooterHeightChanged(value));
            state.TellHeight(value);
            Game.Current.Log.Info($"[BannerHeightProvider]: FooterHeightSet: {value}");
        }
    }

    public static FooterPosition CurrentFooterPosition
    {
        get => Running.Value.Position;
        set => Running.Value.Position = value;
    }

    public static string DebugString => Running.Value.DebugData.ToString();

    private static Preferences Preferences => Game.Current.Preferences;

    /// <summary>From now on the supplier tells the height. Until it does, the stored height holds.</summary>
    public static void InjectSupplier(IBannerHeightSupplier supplier)
    {
        supplier.OnFooterHeightChanged += height => FooterHeight = height;
        FooterHeight = Preferences.GetInt(StoredHeightKey, supplier.FooterHeight);
    }

    private sealed class State
    {
        public State()
        {
            DebugData = new BannerHeightProviderDebugData(CoreMediator);
            CoreMediator.Subscribe<FooterShowRequest>(request => Position = request.Position);
        }

        public event Action<int>? HeightChanged;

        public IMediator<ICoreEvent> CoreMediator { get; } =
            MediatorLocator.ResolveOrRegister<ICoreEvent>(trackHistory: false);

        public BannerHeightProviderDebugData DebugData { get; }
        public int? Height { get; set; }
        public FooterPosition Position { get; set; }

        public void TellHeight(int height) => Game.Current.Log.Guard(HeightChanged, height);
    }
}

/// <summary>Knows how high the footer advertisement is, in pixels.</summary>
public interface IBannerHeightSupplier
{
    event Action<int>? OnFooterHeightChanged;

    int FooterHeight { get; }
}

/// <summary>Every height that the footer has had since the start, for developers.</summary>
public sealed class BannerHeightProviderDebugData
{
    public BannerHeightProviderDebugData(IMediator<ICoreEvent> coreMediator)
    {
        coreMediator.Subscribe<FooterHeightChanged>(change => Add(change.NewHeight));
        if (Game.Current.Preferences.Has(BannerHeightProvider.StoredHeightKey))
        {
            Add(Game.Current.Preferences.GetInt(BannerHeightProvider.StoredHeightKey));
        }
    }

    public List<(int Height, DateTime Time)> HeightHistory { get; } = [];

    public override string ToString() => string.Join(
        "\n", HeightHistory.Select(entry => $"Height {entry.Height} at {entry.Time:HH:mm:ss}"));

    private void Add(int height) => HeightHistory.Add((height, Game.Current.Clock.GetLocalNow().DateTime));
}
