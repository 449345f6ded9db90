using Engine;

namespace Mahjong;

/// <summary>The sounds that the board itself needs. It is silent until the clips are there.</summary>
public class BaseAudioManager : Component
{
    private static readonly AppValue<BaseAudioManager?> _instance = new();

    public bool soundOn;

    public static BaseAudioManager? Get => SceneSingleton.Find(_instance);

    public virtual void ToggleAudio(bool soundEnable) => soundOn = soundEnable;

    /// <summary>Also heard when a popup opens.</summary>
    public void BigStar()
    {
    }

    public void TileReveal()
    {
    }

    public void PlayerScored(int combos)
    {
    }
}
