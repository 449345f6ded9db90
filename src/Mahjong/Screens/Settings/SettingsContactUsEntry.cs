using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Leads to help, and to the studio.</summary>
public sealed class SettingsContactUsEntry(string name) : SettingsActionEntry(name)
{
    public override void InvokeSetting(SettingsActionEntry value)
    {
        Game.Current.Log.Guard(() => ZenDeskManager.Instance.OpenContactForm());
        base.InvokeSetting(value);
    }
}
