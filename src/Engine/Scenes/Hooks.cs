/*
 * Names the component hooks and works out, by reflection, which of the two per-frame ones a type
 * overrides. The answer is cached by type, so later components of that type skip the lookup.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

internal enum Hook
{
    Created,
    Enabled,
    Started,
    Frame,
    LateFrame,
    Disabled,
    Destroyed,
    Focus,
    Paused,
    Quit,
}

/// <summary>Which per-frame hooks a component type fills in, so that the others cost a frame nothing.</summary>
internal sealed record HookTable(bool HasFrame, bool HasLateFrame)
{
    private static readonly ConcurrentDictionary<Type, HookTable> Known = new();

    public static HookTable Of(Component component) => Known.GetOrAdd(component.GetType(), static type => new HookTable(
        IsFilledIn(type, nameof(Component.OnFrame)), IsFilledIn(type, nameof(Component.OnLateFrame))));

    /// <summary>
    /// The lookup finds the most derived version, so an override inherited from an intermediate
    /// class counts too.
    /// </summary>
    private static bool IsFilledIn(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!
            .DeclaringType != typeof(Component);
}
