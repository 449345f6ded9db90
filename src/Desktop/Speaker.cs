using Engine;
using Microsoft.Xna.Framework.Audio;
using Game = Engine.Game;

namespace Desktop;

/// <summary>Plays the game's sounds on the computer's speakers. A computer without any plays the game in
/// silence.</summary>
internal sealed class Speaker
{
    private readonly Game game;

    /// <summary>Nothing stands for a sound that cannot be played.</summary>
    private readonly Dictionary<AudioClip, SoundEffect?> effects = [];
    private readonly List<(AudioSource Source, SoundEffectInstance Sound)> playing = [];
    private bool isMissing;

    public Speaker(Game game)
    {
        this.game = game;
        AlsaMessages.Silence();
        game.Sound.Started += Start;
        game.Sound.Stopped += source => End(entry => entry.Source == source);
    }

    /// <summary>Follows the game's loudness, also in what plays already.</summary>
    public void Update()
    {
        if (playing.Count > 0 && SoundEffect.MasterVolume != game.Sound.Volume)
        {
            SoundEffect.MasterVolume = game.Sound.Volume;
        }
    }

    private void Start(AudioSource source, AudioClip clip)
    {
        if (isMissing)
        {
            return;
        }
        try
        {
            End(entry => entry.Sound.State == SoundState.Stopped);
            if (Load(clip)?.CreateInstance() is not { } sound)
            {
                return;
            }
            sound.Volume = Math.Clamp(source.Volume, 0, 1);
            sound.Pitch = Math.Clamp(MathF.Log2(source.Pitch), -1, 1);
            playing.Add((source, sound));
            Update();
            sound.Play();
        }
        catch (NoAudioHardwareException)
        {
            isMissing = true;
            game.Log.Warning("There is no sound: this computer has nothing to play it on");
        }
    }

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
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            if (isOver(playing[i]))
            {
                playing[i].Sound.Dispose();
                playing.RemoveAt(i);
            }
        }
    }
}
