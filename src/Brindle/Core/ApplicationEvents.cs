using Engine;

namespace Pellar;

/// <summary>Tells when the app gets or loses the focus, goes to the background, comes back and ends.</summary>
public sealed class ApplicationEvents : Component
{
    private static readonly AppValue<ApplicationEvents> Running = new(Create);

    public static ApplicationEvents Instance => Running.Value;

    public bool IsQuitting => Game.IsQuitting;

    public event Action<bool>? Focused;

    public event Action<bool>? Paused;

    /// <summary>The app is in the background by then.</summary>
    public event Action? Quitting;

    protected override void OnFocus(bool hasFocus) => Game.Log.Guard(Focused, hasFocus);

    protected override void OnPaused(bool isPaused) => Game.Log.Guard(Paused, isPaused);

    protected override void OnQuit() => Game.Log.Guard(Quitting);

    private static ApplicationEvents Create()
    {
        var carrier = new SceneObject("Singletons");
        carrier.KeepAcrossScenes();
        return carrier.Add<ApplicationEvents>();
    }
}
