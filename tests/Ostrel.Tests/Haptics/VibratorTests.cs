/*
 * Checks how a duration in seconds and an intensity turn into calls to the phone's vibration
 * service. Each test runs in its own TestGame, sets the device's settings first where it needs
 * special ones, calls Vibrator.Vibrate and then reads the recorded platform calls through Calls.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class VibratorTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Seconds become whole milliseconds, so 0.0125 gives 12. Intensity is scaled to 255 and kept
    /// within 1 and 255: 0.5 gives 127.5, rounded to 128, while 1.7 ends at 255 and -0.2 at 1.
    /// </summary>
    [Theory]
    [InlineData(0.01f, 1, 10, 255)]
    [InlineData(0.0125f, 1.7f, 12, 255)]
    [InlineData(0.02f, -0.2f, 20, 1)]
    [InlineData(0.001f, 0.5f, 1, 128)]
    public void A_vibration_has_a_length_and_a_strength(
        float seconds, float intensity, long milliseconds, int amplitude)
    {
        Vibrator.Vibrate(seconds, intensity);
        Assert.Equal([milliseconds, amplitude], Assert.Single(Calls("createOneShot")).Arguments);
        Assert.Equal("android.os.VibrationEffect", Assert.Single(Calls("vibrate")).Arguments[0]!.ToString());
    }

    /// <summary>
    /// 0.0004 seconds is 0.4 milliseconds, which leaves no whole millisecond to play.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.0004f)]
    [InlineData(-1)]
    [InlineData(float.NaN)]
    public void A_vibration_of_less_than_a_millisecond_is_left_out(float seconds)
    {
        Vibrator.Vibrate(seconds);
        Assert.Empty(Calls("vibrate"));
    }

    [Fact]
    public void An_old_platform_gets_the_plain_vibration()
    {
        // VibrationEffect exists from platform level 26 on, so level 25 gets the length alone and
        // the intensity is dropped.
        Device.Current.Settings.PlatformLevel = 25;
        Vibrator.Vibrate(0.01f, 0.3f);
        Assert.Equal([10L], Assert.Single(Calls("vibrate")).Arguments);
        Assert.Empty(Calls("createOneShot"));
    }

    [Fact]
    public void Without_amplitude_control_every_vibration_has_the_default_strength()
    {
        Device.Current.Settings.Vibration.HasAmplitudeControl = false;
        Vibrator.Vibrate(0.01f, 0.3f);
        Assert.Equal([10L, 1], Assert.Single(Calls("createOneShot")).Arguments);
    }

    [Theory]
    [InlineData(VibratorState.Missing)]
    [InlineData(VibratorState.Broken)]
    public void A_device_without_a_working_vibrator_ignores_vibrations(VibratorState state)
    {
        Device.Current.Settings.Vibration.Vibrator = state;
        Assert.False(Vibrator.IsSupported);
        Vibrator.Vibrate(0.01f);
        Assert.Empty(Calls("vibrate"));
    }

    private static IReadOnlyList<PhoneCall> Calls(string name) => Device.Current.Calls.Named(name);
}
