using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Says which version of the game this is.</summary>
public sealed class SettingsApplicationVersionEntry(string name) : SettingsActionEntry(name)
{
    private const string Fallback = "Version {0}";

    public override string Title
    {
        get
        {
            var version = Game.Current.App.Version;
            return useLocalization
                ? LocalizationController.Get("CopyrightTextWithVersion", Fallback, [version])!
                : string.Format(Fallback, version);
        }
    }
}
