/*
 * Draws one enum value with the current game's random source.
 */
using Engine;

namespace Ostrel;

public static class TypeHelper
{
    public static T GetRandomEnumValue<T>() where T : struct, Enum =>
        Game.Current.Random.GetItems(Enum.GetValues<T>(), 1)[0];
}
