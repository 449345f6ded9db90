using Engine;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace OstrelTests;

/// <summary>The library with all its modules, used by a tester through the pages of the debug menu.</summary>
/// <param name="setUp">Changes the phone at each start.</param>
internal sealed class MenuGame(Action<PhoneSettings>? setUp = null) : TestGame(
    () => new SceneObject("Ostrel").Add<OstrelInitializer>(),
    [new(StartPhase.CodeLoaded, () => setUp?.Invoke(Device.Current.Settings)), .. OstrelStart.Hooks])
{
    /// <summary>Opens the page once all modules have started.</summary>
    public void Open(string page)
    {
        RunUntil(() => OstrelInitializer.Instance is { AsyncInitialized: true });
        DebugMenuSystem.Instance.OpenPage(page);
        Run(0.5);
    }

    /// <summary>Types texts into the dialogs that the phone shows one after the other.</summary>
    public void Answer(params string[] texts)
    {
        foreach (var text in texts)
        {
            Assert.IsType<PhoneDialog>(Device.Current.Screen.Top).ChoosePositive(text);
            Run(0.5);
        }
    }

    public void CloseAlert(string text)
    {
        Run(0.5);
        Assert.Contains(text, Texts);
        Device.Current.Screen.Top!.Close();
        Run(0.5);
    }
}
