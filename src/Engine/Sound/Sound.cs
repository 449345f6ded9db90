namespace Engine;

/// <summary>What the app lets be heard. The window plays it; without a window nothing sounds.</summary>
public sealed class Sound
{
    /// <summary>Loudness of everything, from 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    public event Action<AudioSource, AudioClip>? Started;

    /// <summary>Everything from this source falls silent.</summary>
    public event Action<AudioSource>? Stopped;

    internal void Start(AudioSource source, AudioClip clip) => Started?.Invoke(source, clip);

    internal void Stop(AudioSource source) => Stopped?.Invoke(source);
}
