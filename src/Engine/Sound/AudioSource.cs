namespace Engine;

/// <summary>Plays sounds: a clip of its own, which starts again with every play, and any others over it.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? Clip { get; set; }

    /// <summary>Loudness of the sounds that start from now on, 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Speed of the sounds that start from now on; at 2 they are an octave higher.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Stops what plays and starts the own clip.</summary>
    public void Play()
    {
        Stop();
        if (Clip is not null)
        {
            PlayOneShot(Clip);
        }
    }

    public void PlayOneShot(AudioClip clip) => Game.Sound.Start(this, clip);

    public void Stop() => Game.Sound.Stop(this);

    protected internal override void OnDisabled() => Stop();
}
