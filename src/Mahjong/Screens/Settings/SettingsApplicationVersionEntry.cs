using Engine;
using Ostrel;
using Ostrel.DebugSystem;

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

    /// <summary>Testers reach the debug menu through this row.</summary>
    public override void InvokeSetting(SettingsActionEntry value)
    {
        Game.Current.Log.Guard(DebugMenuSystem.Instance.OpenMenuWithProductionSecurity);
        base.InvokeSetting(value);
    }
}
