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

    /// <summary>Reads a field of the target, or a static one when there is no target.</summary>
    public static object? Read(Type type, object? target, string field) =>
        (type.GetProperty(field, target is null ? Statics : Instances)
            ?? throw new JavaException($"{NameOf(type)} has no field {field}")).GetValue(target);

    public static object Create(Type type, object?[] arguments) =>
        (type.GetConstructors().FirstOrDefault(constructor => Takes(constructor, arguments))
            ?? throw new JavaException($"{NameOf(type)} is not made of ({DescribeTypes(arguments)})"))
        .Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);

    /// <summary>Calls a method of the target, or a static one when there is no target.</summary>
    public static object? Call(Type type, object? target, string name, object?[] arguments)
    {
        var method = type.GetMethods(target is null ? Statics : Instances)
            .FirstOrDefault(method => method.Name == name && Takes(method, arguments));
        if (method is null)
        {
            throw new JavaException($"{NameOf(type)} has no method {name}({DescribeTypes(arguments)})");
        }
        return method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    private static bool Takes(MethodBase method, object?[] arguments)
    {
        var parameters = method.GetParameters();
        return parameters.Length == arguments.Length && parameters.Zip(arguments).All(pair =>
            pair.Second is { } argument
                ? pair.First.ParameterType.IsInstanceOfType(argument)
                : !pair.First.ParameterType.IsValueType);
    }

    private static string DescribeTypes(object?[] arguments) => string.Join(
        ", ", arguments.Select(argument => argument is null ? "null" : NameOf(argument.GetType())));
}
