/*
 * Reads, writes and calls non-public members by their names. Each method looks the member up, uses
 * it if found and passes the result through As; otherwise Miss or Report logs the failure and the
 * caller carries on. Only a missing name is handled this way: a value of the wrong type, or an
 * error inside the called member, still throws. Fields are sought only in the object's own type,
 * so one declared by its direct base needs GetBaseTypeReflectedField.
 */
using System.Reflection;
using Engine;

namespace Ostrel;

/// <summary>
/// Reaches the inner parts of modules by name, for developer pages only. A name that does not exist is logged and gives
/// the default value.
/// </summary>
public static class ReflectionExtensions
{
    /// <summary>
    /// Public members are not found with these flags. Property and method lookups also see
    /// protected members of base types, but not their private ones.
    /// </summary>
    private const BindingFlags Instances = BindingFlags.Instance | BindingFlags.NonPublic;
    /// <summary>
    /// Without FlattenHierarchy, statics that a base type declares are not found; pass the
    /// declaring type itself.
    /// </summary>
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.NonPublic;

    /// <summary>Finds a field that this very type declares.</summary>
    public static FieldInfo? GetField(Type type, string name) =>
        type.GetField(name, Instances | BindingFlags.DeclaredOnly);

    public static void SetReflectedField(this object target, string name, object? value)
    {
        if (GetField(target.GetType(), name) is { } field)
        {
            // Throws an ArgumentException when the value does not fit the field's type.
            field.SetValue(target, value);
            return;
        }
        Report($"Field {name} on object of type {target.GetType()} not found");
    }

    public static T? GetReflectedField<T>(this object target, string name) =>
        GetField(target.GetType(), name) is { } field
            ? As<T>(field.GetValue(target))
            : Miss<T>($"Field {name} of type {typeof(T)} not found for object of type {target.GetType()}");

    /// <summary>As <see cref="GetReflectedField"/>, for a field of the type that the object's own type derives
    /// from.</summary>
    public static T? GetBaseTypeReflectedField<T>(this object target, string name) =>
        target.GetType().BaseType is { } type && GetField(type, name) is { } field
            ? As<T>(field.GetValue(target))
            : Miss<T>($"Field {name} of type {typeof(T)} not found on object of type {target.GetType()}");

    public static T? GetReflectedProperty<T>(this object target, string name) =>
        target.GetType().GetProperty(name, Instances) is { } property
            ? As<T>(property.GetValue(target))
            : Miss<T>($"Property {name} of type {typeof(T)} not found on object of type {target.GetType()}");

    public static T? GetReflectedStaticField<T>(this Type type, string name) =>
        type.GetField(name, Statics) is { } field
            ? As<T>(field.GetValue(null))
            : Miss<T>($"Static field {name} of type {typeof(T)} not found for object of type {type}");

    public static void CallViaReflection(this object target, string name, params object?[] arguments) =>
        target.CallViaReflection<object>(name, arguments);

    /// <summary>
    /// The lookup goes by name alone, so overloaded methods lead to an AmbiguousMatchException. A
    /// void method returns null, which As turns into the default value.
    /// </summary>
    public static T? CallViaReflection<T>(this object target, string name, params object?[] arguments) =>
        target.GetType().GetMethod(name, Instances) is { } method
            ? As<T>(Call(method, target, arguments))
            : Miss<T>($"Method {name} on object of type {target.GetType()} not found");

    public static void CallStaticViaReflection(this Type type, string name, params object?[] arguments)
    {
        if (type.GetMethod(name, Statics) is { } method)
        {
            Call(method, null, arguments);
            return;
        }
        Report($"Static method {name} on type {type} not found");
    }

    /// <summary>
    /// With DoNotWrapExceptions the caller gets the method's own exception instead of a
    /// TargetInvocationException around it.
    /// </summary>
    private static object? Call(MethodInfo method, object? target, object?[] arguments) =>
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);

    /// <summary>
    /// Null is handled first because unboxing it to a value type would throw. Unboxing also needs
    /// the exact type: a boxed int read as long gives an InvalidCastException.
    /// </summary>
    private static T? As<T>(object? value) => value is null ? default : (T)value;

    private static T? Miss<T>(string message)
    {
        Report(message);
        return default;
    }

    /// <summary>
    /// The exception is only handed to the log, never thrown.
    /// </summary>
    private static void Report(string message) => Game.Current.Log.Error(message, new ArgumentException(message));
}
