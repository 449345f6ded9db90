using System.Reflection;

namespace Phone;

/// <summary>Finds and calls members by their exact Java names.</summary>
internal static class JavaMembers
{
    private const BindingFlags Statics = BindingFlags.Public | BindingFlags.Static;
    private const BindingFlags Instances = BindingFlags.Public | BindingFlags.Instance;

    private static readonly Dictionary<string, Type> Classes = typeof(JavaMembers).Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(JavaNameAttribute)))
        .ToDictionary(type => type.GetCustomAttribute<JavaNameAttribute>()!.Name);

    public static Type FindClass(string name) =>
        Classes.GetValueOrDefault(name) ?? throw new JavaException($"The phone has no class {name}");

    public static string NameOf(Type type) => type.GetCustomAttribute<JavaNameAttribute>()?.Name ?? type.Name;

    public static object? ReadStatic(Type type, string field) =>
        (type.GetProperty(field, Statics) ?? throw new JavaException($"{NameOf(type)} has no field {field}"))
            .GetValue(null);

    /// <summary>Calls a method of the target, or a static one when there is no target.</summary>
    public static object? Call(Type type, object? target, string name, object?[] arguments)
    {
        var method = type.GetMethods(target is null ? Statics : Instances)
            .FirstOrDefault(method => method.Name == name && Takes(method, arguments));
        if (method is null)
        {
            var types = arguments.Select(argument => argument is null ? "null" : NameOf(argument.GetType()));
            throw new JavaException($"{NameOf(type)} has no method {name}({string.Join(", ", types)})");
        }
        return method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    private static bool Takes(MethodInfo method, object?[] arguments)
    {
        var parameters = method.GetParameters();
        return parameters.Length == arguments.Length && parameters.Zip(arguments).All(pair =>
            pair.Second is { } argument
                ? pair.First.ParameterType.IsInstanceOfType(argument)
                : !pair.First.ParameterType.IsValueType);
    }
}
