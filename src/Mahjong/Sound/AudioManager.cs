using Engine;

namespace Mahjong;

/// <summary>The game's sounds. It is silent until the clips are there.</summary>
public sealed class AudioManager : BaseAudioManager
{
    private static readonly AppValue<AudioManager?> _instance = new();

    public static new AudioManager? Get => SceneSingleton.Find(_instance);

    public void ButtonPressed()
    {
    }

    public void MenuNavigation()
    {
    }

    public void TileSelected()
    {
    }

    public void ShuffleSound()
    {
    }
}
