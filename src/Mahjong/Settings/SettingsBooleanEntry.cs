using Engine;

namespace Mahjong;

/// <summary>A switch of the settings, kept under its name. It is on until the player has chosen.</summary>
public sealed class SettingsBooleanEntry(string name)
{
    private readonly string key = "PP_Settings_" + name;

    /// <summary>Hears the new value when the player flips the switch.</summary>
    public event Action<bool>? OnSettingInvoked;

    public bool LoadValue() => Game.Current.Preferences.GetInt(key, missing: 1) != 0;

    public void SaveValue(bool value)
    {
        Game.Current.Preferences.SetInt(key, value ? 1 : 0);
        Game.Current.Preferences.FlushSoon();
        OnSettingInvoked?.Invoke(value);
    }
}
