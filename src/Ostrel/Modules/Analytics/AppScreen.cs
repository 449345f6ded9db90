namespace Ostrel;

/// <summary>The screens that the analytics know.</summary>
public enum AppScreen
{
    Game,
}
