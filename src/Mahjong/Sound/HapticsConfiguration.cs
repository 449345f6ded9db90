namespace Mahjong;

/// <summary>A vibration: seconds, strength from 0 to 1, and its sharpness where the device has that.</summary>
public sealed record HapticsConfiguration(float duration = 0.01f, float intensity = 1, float iOSSharpness = 1);
