namespace Ostrel;

/// <summary>Marks the library's own messages.</summary>
public interface ICoreEvent;

public enum FooterRequestType
{
    Hide = 0,
    Show = 1,
}

public enum FooterPosition
{
    Bottom = 0,
    Top = 1,
}

/// <summary>The footer advertisement takes this many pixels from now on.</summary>
public readonly record struct FooterHeightChanged(int NewHeight) : ICoreEvent;

public readonly record struct FooterShowRequest(FooterRequestType Show, FooterPosition Position) : ICoreEvent;

public readonly record struct AdLoadedEvent(AdvertisementType AdType, string AdapterClassName) : ICoreEvent;

/// <summary>The player's words about the game, for the support desk.</summary>
/// <param name="Message">The words.</param>
/// <param name="Answered">Hears whether they have arrived there.</param>
public readonly record struct ZendeskSendAppRatingMessageEvent(
    string Message, Action<bool>? Answered = null) : ICoreEvent;
