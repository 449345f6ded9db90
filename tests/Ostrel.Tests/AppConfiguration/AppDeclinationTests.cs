/*
 * Checks the configuration that each platform ships with, the rules for alternative icons, and the
 * names that enum values get in the analytics. The shipped data itself is under test, so changing
 * a text, a link or an ad unit there can fail a test here.
 */
using System.Numerics;
using Engine;
using Ostrel;
using Phone;
using SkiaSharp;

namespace OstrelTests;

public sealed class AppDeclinationTests
{
    /// <summary>
    /// The platform is changed after the start, and the manager must follow it. The editor has no
    /// configuration, so callers have to expect null.
    /// </summary>
    [Theory]
    [InlineData(Platform.Android, typeof(AppDeclinationAndroid))]
    [InlineData(Platform.Ios, typeof(AppDeclinationIOS))]
    [InlineData(Platform.Editor, null)]
    public void Each_platform_has_its_own_configuration(Platform platform, Type? type)
    {
        using var game = new TestGame();
        Device.Current.Settings.Platform = platform;
        Assert.Equal(type, AppDeclinationManager.AppDeclination?.GetType());
    }

    [Fact]
    public void The_shipped_configurations_hold_what_the_modules_need()
    {
        using var game = new TestGame();
        // The title and the messages are compared as finished text, so the texts are loaded first.
        LocalizationSettings.Load();
        AppDeclination[] all = [AppDeclinationManager.Android!, AppDeclinationManager.IOS!];
        foreach (var configuration in all)
        {
            Assert.Equal("Tile Hearth is waiting for you!", configuration.NotificationTitle);
            // Messages are counted without repeats, so two definitions with the same text would
            // lower the 13.
            Assert.Equal(13, configuration.NotificationDefinitions.DistinctBy(each => (string)each.Message).Count());
            Assert.All(
                new[] { configuration.UserAgreementLink, configuration.PrivacyAndPolicyLink, configuration.ShareUrl },
                link => Assert.EndsWith(".example", new Uri(link).Host));
            Assert.NotEmpty(configuration.Ads.For(configuration.Ads.DefaultMediation)!.AdUnitIds.Rewarded);
            Assert.Null(configuration.Ads.For(AdsData.AdsMediationType.None));
            // Turning a configuration into text, as a log line would, must not reveal this key.
            Assert.DoesNotContain(configuration.BrindleProdHMacKey, $"{configuration}");
        }
    }

    /// <summary>
    /// A width of 0 means no image at all. The size is told with the height first: 1024 wide and
    /// 512 high reads `512x1024`. A valid icon gives an empty error, not null.
    /// </summary>
    [Theory]
    [InlineData("", 1024, 1024, "Name is null or empty")]
    [InlineData("Red", 0, 0, "Image is null")]
    [InlineData("Red", 1024, 512, "Wrong image size, current: 512x1024,expected: 1024x1024")]
    [InlineData("Red", 1024, 1024, "")]
    public void An_alternative_icon_needs_a_name_and_the_right_size(string name, int width, int height, string expected)
    {
        var icon = new AlternateIosAppIcon { Name = name, Image = width == 0 ? null : new Blank(width, height) };
        Assert.Equal(expected == "", icon.IsValid(out var error));
        Assert.Equal(expected, error);
    }

    /// <summary>
    /// Without an attribute the name is put in small letters with no separator, so RewardedVideo
    /// becomes `rewardedvideo`.
    /// </summary>
    [Fact]
    public void Analytics_names_are_tags_or_small_letters()
    {
        Assert.Equal("rewardedvideo", Place.RewardedVideo.GetAnalyticsName());
        Assert.Equal("end_of_game", Place.GameEnd.GetAnalyticsName());
    }

    private enum Place
    {
        RewardedVideo,

        [AanalyticsName("end_of_game")]
        GameEnd,
    }

    /// <summary>
    /// Only the size is of interest to the check, so nothing is painted.
    /// </summary>
    private sealed class Blank(int width, int height) : Picture
    {
        public override Vector2 Size => new(width, height);

        public override void Paint(SKCanvas canvas)
        {
        }
    }
}
