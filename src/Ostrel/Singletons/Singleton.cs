using Engine;

namespace Ostrel;

/// <summary>A plain object that is made when it is first asked for.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static readonly AppValue<T> Made = new(() => new T());

    public static T Instance => Made.Value;
}
