using Engine;
using Ostrel;

namespace Desktop;

/// <summary>Tells a player why the game does not start, before there is one that could.</summary>
internal static class ClosedFileNotice
{
    public static void Show(Options options, ClosedFileException closed)
    {
        Console.Error.WriteLine(closed.Message);
        if (options.Shot is not null)
        {
            return;
        }
        // Only a game knows the texts. This one has nothing of the player's.
        using var game = new Game(new GameSetup
        {
            App = new AppInfo
            {
                DataFolder = DataFolder.CreatePassing(),
                AssetFolder = AssetStore.FindFolder(),
                Language = (options.Language ?? DeviceLanguage.OfSystem).ToString(),
            },
        });
        LocalizationSettings.Load();
        SdlEvents.ShowMessage(
            game.App.ProductName, string.Format(LocalizationController.Get("ma_file_in_use"), closed.Path));
    }
}
