/*
 * Checks when TestDevice.Instance.IsEnabled holds in a game whose IsDebug is off: through a token
 * listed in remote config, or through an installed test app. Start boots the game with a hook that
 * prepares the simulated phone ahead of the OstrelStart hooks. The tests then run frames until the
 * answers are in, and compare the status with the calls the phone has recorded.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>Which devices are those of testers, in a game as players have it.</summary>
public sealed class TestDeviceTests
{
    /// <summary>
    /// Finds the recorded calls that mention either key and takes their second argument, the value
    /// passed along, whichever service was called.
    /// </summary>
    private static IEnumerable<object?> Told => Device.Current.Calls.All
        .Where(call => call.Arguments.Contains(TestDevice.DebugDeviceKey)
            || call.Arguments.Contains(TestDevice.TestDeviceUserProperty))
        .Select(call => call.Arguments[1]);

    [Fact]
    public void A_device_is_one_as_soon_as_its_token_is_known_and_listed()
    {
        using var game = Start();
        List<bool> heard = [];
        TestDevice.Instance.OnStatusChanged += heard.Add;
        var token = Device.Current.Identity.InstallationToken;
        Device.Current.Settings.RemoteConfig.RemoteValues[TestDevice.DebugMenuConfigKey] =
            $$"""{ "EnabledDebugDeviceTokenIDs": ["other", "{{token}}"] }""";
        game.RunUntil(() => TestDevice.Instance.IsEnabled);
        // Runs on for a second so that a repeated notification would show; the list must hold
        // exactly one true.
        game.Run(1);
        Assert.Equal([true], heard);
        Assert.True(game.Game.Log.IsOn);
        // Order() sorts the values, so this fixes two of each but not the sequence in which they
        // went out.
        Assert.Equal(["False", "False", "True", "True"], Told.Order());
    }

    [Theory]
    [InlineData("""{ "EnabledDebugDeviceTokenIDs": ["EmptyToken", ""] }""")]
    [InlineData("""{ "EnabledDebugDeviceTokenIDs": 7 }""")]
    [InlineData("{")]
    public void A_list_that_makes_no_sense_or_names_no_token_opens_no_device(string list)
    {
        using var game = Start();
        // Empty answers make the token end up as "EmptyToken", the very text in the first list, so
        // a match with that placeholder must not enable the device.
        Device.Current.Settings.Installations.AreAnswersEmpty = true;
        Device.Current.Settings.RemoteConfig.RemoteValues[TestDevice.DebugMenuConfigKey] = list;
        // Both token and list must have arrived first, or the device would be off merely because
        // nothing had been compared yet.
        game.RunUntil(() =>
            FirebaseInstallations.Instance.Token is not null && RemoteConfig.Instance.Status == Status.Fetched);
        game.Run(1);
        Assert.Equal((false, "EmptyToken"), (TestDevice.Instance.IsEnabled, FirebaseInstallations.Instance.Token));
    }

    [Fact]
    public void The_test_app_makes_one_unless_a_tester_has_switched_debugging_off()
    {
        using var game = Start(["com.ostrel.android.testapp"]);
        Assert.True(TestDevice.Instance.IsEnabled);
        // The switch is read at the start: the running game keeps its status, and the next Restart
        // shows the change, in both directions.
        TestDevice.IsDebugDisabled = true;
        Assert.True(TestDevice.Instance.IsEnabled);
        game.Restart();
        Assert.False(TestDevice.Instance.IsEnabled);
        TestDevice.IsDebugDisabled = false;
        game.Restart();
        Assert.True(TestDevice.Instance.IsEnabled);
    }

    [Fact]
    public void Without_an_answer_about_the_test_app_the_device_is_none()
    {
        using var game = Start(failingCall: "isPackageInstalled");
        Assert.False(TestDevice.Instance.IsEnabled);
        game.RunUntil(() => Device.Current.Calls.Named("LogException").Count > 0);
    }

    private static TestGame Start(string[]? apps = null, string? failingCall = null) => new(
        hooks:
        [
            new(StartPhase.CodeLoaded, () =>
            {
                Device.Current.Settings.Apps.InstalledApps.AddRange(apps ?? []);
                Device.Current.Settings.FailingCalls = failingCall is null ? [] : [failingCall];
            }),
            .. OstrelStart.Hooks,
        ],
        change: setup => setup with { App = setup.App with { IsDebug = false } });
}
