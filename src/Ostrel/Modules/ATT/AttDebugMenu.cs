/*
 * Shows the state of the tracking question on a debug page: on iOS a text that GetInfo puts
 * together from AttManager and the launch type, elsewhere one fixed line.
 */
using System.Text;
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class AttDebugMenu : DebugMenuPage
{
    public override string PageTitle => "ATT";

    protected override void AddRows()
    {
        if (Native.IsIos)
        {
            // Hands over the method and not its text, so the state is read when the row calls it.
            AddLongText("", GetInfo);
        }
        else
        {
            AddText("ATT not supported on Android", "");
        }
    }

    private static string GetInfo()
    {
        var tracking = AttManager.Instance;
        return new StringBuilder()
            .AppendLine($"{tracking.ProviderClass} ({tracking.ProviderVersion})")
            .AppendValue("Status", tracking.CurrentAttStatus)
            .AppendValue("Does Need To Show Att", !tracking.IsAttAnswered)
            .AppendValue("Is New User", InstallationInfo.LaunchType == LaunchTypes.FirstLaunch)
            .ToString().ToGray();
    }
}
