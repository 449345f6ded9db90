namespace Ostrel;

/// <summary>The part of the <see cref="EventManager"/> that custom events and attribution need.</summary>
public interface IEventManager
{
    event Action<string, int> GameRoundFinished;
    event Action<string> GameRoundStarted;
    event Action GameEnded;

    void EmitGameRoundFinished(string mode, int score);

    event Action<AppsFlyerConversionData> OnConversionDataReceived;
}
