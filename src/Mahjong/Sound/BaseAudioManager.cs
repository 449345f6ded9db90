using Engine;

namespace Mahjong;

/// <summary>The switch for all sounds, and the sounds of the board.</summary>
public class BaseAudioManager : Component
{
    private const float VolumeWhenOn = 0.5f;

    /// <summary>From this combo on the match sound climbs no higher.</summary>
    private const int HighestCombo = 9;

    private static readonly AppValue<BaseAudioManager?> _instance = new();

    public AudioClip questionMarkReveal = new("sounds/hint.wav");
    public AudioClip tripleMatchCleared = new("sounds/match.wav");
    public AudioClip bigStar = new("sounds/star-3.wav");
    public bool soundOn;

    protected AudioSource sfxSource = null!;
    protected AudioSource tileRevealSource = null!;
    protected AudioSource matchClearedSource = null!;

    public static BaseAudioManager? Get => SceneSingleton.Find(_instance);

    public virtual void ToggleAudio(bool soundEnable)
    {
        Game.Sound.Volume = soundEnable ? VolumeWhenOn : 0;
        soundOn = soundEnable;
        if (!soundEnable)
        {
            sfxSource.Stop();
            tileRevealSource.Stop();
        }
    }

    /// <summary>Plays a sound in place of the last one.</summary>
    public void PlaySound(AudioClip clip)
    {
        if (soundOn)
        {
            sfxSource.Clip = clip;
            sfxSource.Play();
        }
    }

    /// <summary>Plays a sound over the last ones.</summary>
    public void PlaySoundOneShot(AudioClip clip) => PlayOneShot(sfxSource, clip);

    public void TileReveal() => PlayOneShot(tileRevealSource, questionMarkReveal);

    public void BigStar() => PlaySoundOneShot(bigStar);

    /// <summary>The sound of a match, higher with each combo.</summary>
    public void PlayerScored(int combos)
    {
        matchClearedSource.Pitch = 0.7f + 0.3f * (Math.Clamp(combos, 0, HighestCombo) - 1) / (HighestCombo - 1);
        PlayOneShot(matchClearedSource, tripleMatchCleared);
    }

    protected void PlayOneShot(AudioSource source, AudioClip clip)
    {
        if (soundOn)
        {
            source.PlayOneShot(clip);
        }
    }

    protected override void OnCreated()
    {
        sfxSource = Object.Add<AudioSource>();
        tileRevealSource = Object.Add<AudioSource>();
        matchClearedSource = Object.Add<AudioSource>();
    }
}
