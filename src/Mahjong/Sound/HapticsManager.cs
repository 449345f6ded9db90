/*
 * Forwards vibration requests to Vibrator while a flag is on; both Vibrate(HapticsConfiguration)
 * and TileSelected end in the three-value Vibrate, which alone checks it.
 */
using Ostrel;

namespace Mahjong;

/// <summary>Answers taps with a short vibration while the player wants it.</summary>
public sealed class HapticsManager : SingletonComponent<HapticsManager>
{
    /// <summary>
    /// Starts false, so requests are dropped, not queued, until ToggleVibration(true) is called.
    /// </summary>
    private bool _vibrationEnabled;

    public HapticsConfiguration TileSelectedHaptics { get; set; } = new();

    public void Vibrate(HapticsConfiguration haptics) =>
        Vibrate(haptics.duration, haptics.intensity, haptics.iOSSharpness);

    public void Vibrate(float duration, float intensity, float iOSSharpness)
    {
        if (_vibrationEnabled)
        {
            Vibrator.Vibrate(duration, intensity, iOSSharpness);
        }
    }

    public void TileSelected() => Vibrate(TileSelectedHaptics);

    public void ToggleVibration(bool isOn) => _vibrationEnabled = isOn;
}
