/*
 * Adds the sounds of menus, power-ups and the end of a level to those of the base class. The
 * methods play through the base class, which starts nothing while soundOn is false. Most share
 * sfxSource; tile taps have a source of their own. The sources exist only after OnCreated, so
 * ToggleAudio must not come earlier.
 */
using Engine;

namespace Mahjong;

/// <summary>The game's sounds.</summary>
public sealed class AudioManager : BaseAudioManager
{
    private const float PowerUpPitch = 0.8f;

    /// <summary>
    /// Separate from the field of the same name in the base class, so that this Get finds the
    /// derived type.
    /// </summary>
    private static readonly AppValue<AudioManager?> _instance = new();

    public AudioClip buttons = new("sounds/button.wav");
    public AudioClip powerUpEarned = new("sounds/coin.wav");
    public AudioClip tileSelected = new("sounds/tap.wav");
    public AudioClip smallStar = new("sounds/star-1.wav");
    public AudioClip openChest = new("sounds/chest.wav");
    public AudioClip menuNavigation = new("sounds/button.wav");
    public AudioClip undoSound = new("sounds/undo.wav");
    public AudioClip shuffleSound = new("sounds/shuffle.wav");
    public AudioClip levelLost = new("sounds/lose.wav");

    private AudioSource tileSelectedSource = null!;

    public static new AudioManager? Get => SceneSingleton.Find(_instance);

    public override void ToggleAudio(bool soundEnable)
    {
        base.ToggleAudio(soundEnable);
        if (!soundEnable)
        {
            // The base class has stopped sfxSource and tileRevealSource; these are the other two.
            matchClearedSource.Stop();
            tileSelectedSource.Stop();
        }
    }

    public void ButtonPressed() => PlaySoundOneShot(buttons);

    public void MenuNavigation() => PlaySoundOneShot(menuNavigation);

    public void SmallStar() => PlaySoundOneShot(smallStar);

    public void OpenChest() => PlaySound(openChest);

    public void PowerUpEarned()
    {
        sfxSource.Pitch = PowerUpPitch;
        PlaySound(powerUpEarned);
        // Other effects use this source too and would keep the lower pitch.
        sfxSource.Pitch = 1;
    }

    public void UndoSound() => PlaySoundOneShot(undoSound);

    public void ShuffleSound() => PlaySoundOneShot(shuffleSound);

    public void LevelLost() => PlaySoundOneShot(levelLost);

    public void TileSelected() => PlayOneShot(tileSelectedSource, tileSelected);

    protected override void OnCreated()
    {
        base.OnCreated();
        tileSelectedSource = Object.Add<AudioSource>();
    }
}
