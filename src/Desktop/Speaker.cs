/*
 * Turns the game's sound events into sound instances. Started leads to Start, which sweeps out
 * finished instances, loads or reuses the clip's effect and plays a new instance; Stopped ends
 * those of its source. Finished sounds stay listed until one of these calls removes them. Both
 * handlers run inside Try, which logs a failure instead of passing it on.
 */
using Engine;
using Microsoft.Xna.Framework.Audio;
using Game = Engine.Game;

namespace Desktop;

/// <summary>Plays the game's sounds on the computer's speakers. Whatever goes wrong there ends in silence and never
/// reaches the game.</summary>
internal sealed class Speaker
{
    /// <summary>More than the game ever needs. Only an output that hangs lets so many pile up.</summary>
    private const int MostSounds = 32;

    private readonly Game game;

    /// <summary>Nothing stands for a sound that cannot be played.</summary>
    private readonly Dictionary<AudioClip, SoundEffect?> effects = [];

    /// <summary>The oldest comes first.</summary>
    private readonly List<(AudioSource Source, SoundEffectInstance Sound)> playing = [];
    /// <summary>
    /// Once set it stays set, and Start then returns at once.
    /// </summary>
    private bool isMissing;
    private bool hasFailed;

    public Speaker(Game game)
    {
        this.game = game;
        AlsaMessages.Silence();
        game.Sound.Started += (source, clip) => Try(() => Start(source, clip));
        game.Sound.Stopped += source => Try(() => End(entry => entry.Source == source));
        game.Settled += FollowLoudness;
    }

    private void FollowLoudness()
    {
        // Start calls this after listing its sound and before playing it, so the count is above
        // zero and the volume already fits.
        if (playing.Count > 0 && SoundEffect.MasterVolume != game.Sound.Volume)
        {
            Try(() => SoundEffect.MasterVolume = game.Sound.Volume);
        }
    }

    private void Try(Action action)
    {
        try
        {
            action();
        }
        catch (NoAudioHardwareException)
        {
            isMissing = true;
            game.Log.Warning("There is no sound: this computer has nothing to play it on");
        }
        catch (Exception exception)
        {
            if (!hasFailed)
            {
                hasFailed = true;
                game.Log.Warning($"The computer's sound fails: {exception.Message}");
            }
        }
    }

    private void Start(AudioSource source, AudioClip clip)
    {
        if (isMissing)
        {
            return;
        }
        End(entry => entry.Sound.State == SoundState.Stopped);
        // If 32 still remain after the sweep, the oldest is cut off.
        if (playing.Count == MostSounds)
        {
            EndAt(0);
        }
        if (Load(clip)?.CreateInstance() is not { } sound)
        {
            return;
        }
        // Listed before its setup, so that a sound whose setup or Play throws can still be found
        // and disposed of.
        playing.Add((source, sound));
        sound.Volume = Math.Clamp(source.Volume, 0, 1);
        // Pitch counts in octaves here: 2 becomes 1, 0.5 becomes -1, and 4 would be 2 but is cut
        // to 1.
        sound.Pitch = Math.Clamp(MathF.Log2(source.Pitch), -1, 1);
        FollowLoudness();
        sound.Play();
    }

    /// <summary>
    /// A failed load is kept as null, so the clip is not read or reported again. Missing hardware
    /// passes the filter, stores nothing and reaches Try.
    /// </summary>
    private SoundEffect? Load(AudioClip clip)
    {
        if (effects.TryGetValue(clip, out var effect))
        {
            return effect;
        }
        try
        {
            using var file = new MemoryStream(game.Assets.Bytes(clip.Path));
            effect = SoundEffect.FromStream(file);
        }
        catch (Exception exception) when (exception is not NoAudioHardwareException)
        {
            game.Log.Error($"The sound {clip.Path} cannot be played: {exception.Message}");
        }
        effects[clip] = effect;
        return effect;
    }

    private void End(Predicate<(AudioSource Source, SoundEffectInstance Sound)> isOver)
    {
        // Backwards, because EndAt moves later entries down.
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            if (isOver(playing[i]))
            {
                EndAt(i);
            }
        }
    }

    private void EndAt(int index)
    {
        var sound = playing[index].Sound;
        playing.RemoveAt(index);
        sound.Dispose();
    }
}
