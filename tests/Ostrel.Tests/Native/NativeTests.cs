/*
 * Checks what the game learns from the phone through Native and NativeAndroid: screen class,
 * footer height, country, network, links, mail and stored preferences. A test builds a TestGame
 * first, because the Device.Current that it sets up and inspects belongs to a running game, and
 * the using declaration ends the game with the test. Calls go in through the static members;
 * results are read from return values, recorded calls or the card on top of the screen.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class NativeTests
{
    /// <summary>
    /// Two pixels make one dp here, so 1200 pixels are 600 dp and still a phone, while 1202 are 601
    /// dp and a tablet. The limit itself belongs to the phones.
    /// </summary>
    [Theory]
    [InlineData(1200, 1920, true, 50)]
    [InlineData(1202, 1920, false, 90)]
    public void A_device_with_a_smaller_side_over_600_dp_is_a_tablet(int width, int height, bool isPhone, int footer)
    {
        using var game = With(new Display(width, height));
        Assert.Equal((isPhone, !isPhone), (Native.IsPhone, Native.IsTablet));
        Assert.Equal(footer, Native.AdDefaultHeightInDp);
        Assert.Equal(2 * footer, Native.AdDefaultHeightInPx, 0.001f);
        Assert.Equal(footer, Native.ConvertPixelsToDp(2 * footer), 0.001f);
    }

    [Fact]
    public void A_supplier_knows_the_footer_better_than_the_device()
    {
        using var game = With(new Display(1600, 2560));
        HvFooterAdHeightInitializer.Initialize();
        // The device alone would say 90 for a side of 800 dp, so 50 shows that the initializer has
        // taken over. The supplier injected last wins.
        Assert.Equal(50, Native.AdDefaultHeightInDp);
        Native.InjectSupplier(new Supplier());
        Assert.Equal(65.5f, Native.AdDefaultHeightInDp);
    }

    [Fact]
    public void The_device_answers_through_its_java_class()
    {
        using var game = new TestGame();
        Assert.Equal((true, false, false), (Native.IsAndroid, Native.IsIos, Native.IsEditor));
        Device.Current.Settings.Country = "BR";
        Device.Current.Settings.Network.IsOnline = false;
        Assert.Equal("BR", Native.CountryCode);
        Assert.False(Native.IsNetworkAvailable);
        Assert.Equal(34, NativeAndroid.GetDeviceOsVersion());
        Assert.Same(NativeAndroid.EngineActivity, NativeAndroid.EngineActivity);

        Native.OpenUrl("https://example.com/terms");
        Assert.Equal(
            ["https://example.com/terms", null], Assert.Single(Device.Current.Calls.Named("OpenUrl")).Arguments);
        Assert.IsType<PhoneCard>(Device.Current.Screen.Top);
    }

    [Fact]
    public void The_mail_composer_gets_the_texts_and_says_whether_it_opened()
    {
        using var game = new TestGame();
        Assert.True(Native.OpenNativeEmailComposer("a@example.com", "1 + 1", "Is it 2?\nYes & no"));
        // The plus, the line break and the ampersand have a meaning of their own in a link, so
        // this checks that they arrive unchanged.
        Assert.Equal("a@example.com\n\n1 + 1\n\nIs it 2?\nYes & no", ((PhoneCard)Device.Current.Screen.Top!).Text);
        Assert.Equal("a%20%2B%20b%26c", Native.EscapeURL("a + b&c"));
    }

    [Fact]
    public void Stored_values_of_the_java_side_are_read_and_removed()
    {
        using var game = new TestGame();
        // The outer key names a group of preferences, the inner ones its entries. The values are
        // texts, which the typed getters have to parse.
        Device.Current.Storage.Write("preferences", new Dictionary<string, Dictionary<string, string>>
        {
            ["old"] = new() { ["wins"] = "12", ["sound"] = "true", ["name"] = "Mo" },
        });
        Assert.Equal(12, NativeAndroid.GetPreferenceInt("old", "wins"));
        Assert.True(NativeAndroid.GetPreferenceBool("old", "sound"));
        Assert.Equal("Mo", NativeAndroid.GetPreferenceString("old", "name"));
        NativeAndroid.RemovePreferenceData("old", "wins");
        Assert.False(NativeAndroid.HasPreferenceSavedDataForKey("old", "wins"));
        Assert.True(NativeAndroid.HasPreferenceSavedDataForKey("old", "name"));
        Assert.False(NativeAndroid.HasPreferenceSavedDataForKey("none", "name"));
    }

    private static TestGame With(Display display) => new(change: setup => setup with { Display = display });

    private sealed class Supplier : INativeUtilsSupplier
    {
        public float AdDefaultHeightInDp => 65.5f;
    }
}
