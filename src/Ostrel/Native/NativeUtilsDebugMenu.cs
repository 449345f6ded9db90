/*
 * Builds a debug page with a test mail, a store button and a block of device facts, and adds icon
 * rows on iOS. The facts are put into one text while AddRows runs, so they show the values of that
 * moment. Sizes appear both as read and as converted by Native, so that the two can be compared.
 */
using System.Text;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>What the phone tells of itself, and the choice of app icons where there is one.</summary>
public sealed class NativeUtilsDebugMenu : DebugMenuPage
{
    public override string PageTitle => "Native Utils";

    protected override void AddRows()
    {
        AddButton("Contact Us", () => WriteEmail("Test", "Test", "Test"));
        AddLongText("Info", GetInfo());
        AddButton("Open Store", NativeAndroid.OpenStore);
        if (Native.IsIos)
        {
            AddIcons();
        }
    }

    /// <summary>
    /// The converted width equals the display's own while the display keeps the width at which
    /// Native took its factor: 1080 pixels over 360 dp give 3, and 3 times 360 is 1080 again.
    /// Heights go through the same width-based factor, so they match where both axes scale alike.
    /// </summary>
    private static string GetInfo() => new StringBuilder()
        .AppendValue("Country Code", Native.CountryCode)
        .AppendLine()
        .AppendValue("Screen Width in Pixels", Game.Display.Width)
        .AppendValue("Screen Height in Pixels", Game.Display.Height)
        .AppendValue("Converted Screen Width in Pixels", Native.ConvertDpToPixels(Native.ScreenWidthInDp))
        .AppendValue("Converted Screen Height in Pixels", Native.ConvertDpToPixels(Native.ScreenHeightInDp))
        .AppendLine()
        .AppendValue("Screen Width in DP", Native.ScreenWidthInDp)
        .AppendValue("Screen Height in DP", Native.ScreenHeightInDp)
        .AppendValue("Converted Screen Width in DP", Native.ConvertPixelsToDp(Game.Display.Width))
        .AppendValue("Converted Screen Height in DP", Native.ConvertPixelsToDp(Game.Display.Height))
        .AppendLine()
        .AppendValue("Is Phone", Native.IsPhone)
        .AppendValue("Is Tablet", Native.IsTablet)
        .ToString().ToGray();

    private void AddIcons()
    {
        // Leaves before the rows that read or change icons, so none of them is offered without
        // support.
        if (!AlternateIosAppIconManager.SupportsAlternateIcons)
        {
            AddText("Alternative icons: ", "Not Supported".ToGray());
            return;
        }
        AddText("Alternate icons: ", "Supported".ToGreen());
        AddText("Current icon name: ", AlternateIosAppIconManager.AppIconName);
        AddText("Alternate icon name: ", AlternateIosAppIconManager.AlternateIconName);
        AddButton("Reset to default icon", AlternateIosAppIconManager.ResetToDefaultIcon);
        // With no iOS declination or no list of icons, the loop runs over an empty list and adds
        // no buttons.
        foreach (var icon in AppDeclinationManager.IOS?.AlternativeAppIcons ?? [])
        {
            AddButton($"Set icon: {icon.Name}", () => AlternateIosAppIconManager.SetAlternateIconName(icon.Name));
        }
    }
}
