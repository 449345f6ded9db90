namespace Ostrel;

/// <summary>The moments in a game at which a full-screen advertisement may come.</summary>
public enum InterstitialShowEvent
{
    NewGame,
    EndGameBeforeResults,
    EndGameAfterResults,
    EndRoundBeforeResults,
    EndRoundAfterResults,
    CloseMenu,
    BackFromBackground,
    BackToMainMenu,
}
