/*
 * Puts the launch type, previous version and installation history on a debug page, reading them
 * from InstallationInfo each time AddRows runs.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class InstallationInfoDebugPage : DebugMenuPage
{
    public override string PageTitle => "Installation Info";

    protected override void AddRows()
    {
        AddText("Launch Type", InstallationInfo.LaunchType.ToString());
        AddText("Previous Version", InstallationInfo.PreviousVersion.ToString());
        AddLongText("Installation History", InstallationInfo.HistoryString);
    }
}
