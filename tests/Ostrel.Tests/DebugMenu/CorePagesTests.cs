/*
 * Opens pages of the debug menu and compares the text of their rows with the state of the modules
 * and of the language. Read is the common path: it reopens the page, lets a frame pass and joins
 * the visible rows.
 */
using Engine;
using Ostrel;
using Ostrel.DebugSystem;

namespace OstrelTests;

/// <summary>What the pages tell of the state of things.</summary>
public sealed class CorePagesTests
{
    [Fact]
    public void The_main_page_tells_how_the_modules_start()
    {
        using var game = new TestGame(() => new SceneObject("Ostrel").Add<OstrelInitializer>(), OstrelStart.Hooks);
        // Replaced before the modules start, so one of them fails for certain while the others can
        // still become ready.
        OstrelInitializer.Instance!.Modules["FileCache"] =
            new ModuleInfo("FileCache", () => throw new IOException("No disk"));
        Assert.Contains("Status: Modules haven't been Initialized yet", Read(game, "Main"));
        game.RunUntil(() => OstrelInitializer.Instance.AsyncInitialized);
        Assert.NotEmpty(game.Errors);
        var lines = Read(game, "Main").Split('\n');
        Assert.Contains(lines, line => line.StartsWith("Status: Error 1 ") && line.Contains(" Ready "));
        Assert.Contains(lines, line => line.StartsWith("FileCache - System.IO.IOException: No disk"));
        Assert.Contains("Native logger - Ready", lines);
    }

    [Fact]
    public void The_language_page_follows_the_language()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        Assert.Contains("ma_pause_resume : ", Read(game, "Localization"));
        // The number of rows is kept to show that a change of language rewrites them instead of
        // adding a second set.
        var rows = game.Game.Scenes.FindAll<TextControl>().Count;
        game.Game.Scenes.Find<DropDown>()!.Value = 4;
        var german = Read(game, "Localization");
        Assert.Equal(Language.German, LocalizationController.currentLanguage);
        Assert.Contains("Controller language: German", german);
        Assert.Contains(LocalizationController.Get("ma_pause_resume"), german);
        Assert.Equal(rows, game.Game.Scenes.FindAll<TextControl>().Count);
    }

    /// <summary>
    /// Closing first makes the page open afresh. Labels outside a TextControl, such as those of
    /// titles and buttons, are left out.
    /// </summary>
    private static string Read(TestGame game, string page)
    {
        DebugMenuSystem.Instance.CloseMenu();
        DebugMenuSystem.Instance.OpenPage(page);
        game.Frame();
        return string.Join('\n', game.Game.Scenes.FindAll<Label>().Where(
            label => label.IsRunning && label.Object.GetFromParents<TextControl>() is not null)
            .Select(label => label.PlainText));
    }
}
