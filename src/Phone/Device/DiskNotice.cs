using Engine;
using Kit;

namespace Phone;

/// <summary>Tells the player that nothing can be saved now, and why, so that he does not play on for nothing.</summary>
public sealed class DiskNotice : PhoneSheet
{
    private readonly bool isFull;

    private DiskNotice(bool isFull) => this.isFull = isFull;

    /// <param name="isFull">Whether the disk has no room left; else the game may not write to its folder.</param>
    public static void Show(bool isFull) => Device.Current.Screen.Show(new DiskNotice(isFull));

    /// <summary>Says it each time that the disk begins to refuse, unless the player still has to read it.</summary>
    internal static void WatchDisk(Preferences preferences) => preferences.Refused += failure =>
    {
        if (!Device.Current.Screen.Shows<DiskNotice>())
        {
            Show(IsFull(failure));
        }
    };

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        display.Object.Add<TapGuard>();
        var panel = PhonePanel.AddDialog(display, safeArea);
        panel.AddHeading(Words.Get("ma_phone_disk_title"));
        panel.AddMessage(isFull
            ? Words.Get("ma_phone_disk_full")
            : Words.Get("ma_phone_disk_closed", Path.GetFullPath(Game.Current.App.DataFolder)));
        panel.AddButtons((Words.Get("ok"), Close));
    }

    private static bool IsFull(Exception failure)
    {
        const int windowsDiskFull = unchecked((int)0x80070070);
        const int noSpaceLeft = 28;
        return failure.HResult == (OperatingSystem.IsWindows() ? windowsDiskFull : noSpaceLeft);
    }
}
