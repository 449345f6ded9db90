namespace Ostrel;

/// <summary>What the game can tell the module that asks players for a rating.</summary>
public interface IAppRating
{
    /// <summary>A calm moment, for a game that chooses them itself.</summary>
    void TriggerEvent();

    /// <summary>What to offer to a player whose review complains about advertisements.</summary>
    void PassGamePromotionPopup(Action promotion);

    /// <summary>Asks for a rating if the player may be asked again, and returns whether he was.</summary>
    bool TryShowFakeAppRating();
}
