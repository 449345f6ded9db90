/*
 * Packs both values into one tuple, so that the inherited channel registers, raises and logs as
 * for a single value, and Listen unpacks them again for the response.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Mahjong;

/// <summary>A channel whose event carries two values.</summary>
public class MahjongGameEventTwoVars<T, K>([CallerMemberName] string name = "") : MahjongGameEvent<(T, K)>(name)
{
    public void Invoke(T item1, K item2, Component invoker) => Invoke((item1, item2), invoker);

    /// <inheritdoc cref="MahjongGameEvent{T}.Listen"/>
    public MahjongGameEventListener<(T, K)> Listen(Action<T, K> response, Component? owner = null) =>
        Listen(items => response(items.Item1, items.Item2), OwnerOf(response, owner));

    /// <summary>
    /// The name is white here whatever logColor says.
    /// </summary>
    protected override string DescribeHeard(Component invoker, string listeners) =>
        $"{invoker.GetType().Name} invoked '{Name.Color("white").Bold()}' event\nListeners: {listeners}";

    /// <summary>
    /// Gives the invoker's type with its namespace; the raise then adds red and bold.
    /// </summary>
    protected override string DescribeUnheard(Component invoker) =>
        $"{invoker.GetType().FullName} invoked '{Name}' event, but there are no listeners";
}
