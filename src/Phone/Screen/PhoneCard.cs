using Engine;

namespace Phone;

public enum PhoneCardKind
{
    WebPage,
    Email,
    StorePage,
    App,
    Share,
}

/// <summary>
/// Stands for another program that a real phone would open now. It names what that program would show and offers to
/// copy it; nothing is ever started.
/// </summary>
public sealed class PhoneCard(PhoneCardKind kind, string text) : PhoneSheet
{
    public PhoneCardKind Kind => kind;
    public string Text => text;

    public void Copy() => Game.Current.CopyBuffer = text;
}
