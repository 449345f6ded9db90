using System.Reflection;
using Engine;

namespace Ostrel.CloudSave;

/// <summary>The classes that stored copies may name. Whatever bytes come from outside, they choose among these and
/// create no other.</summary>
public static class StoredClasses
{
    private static readonly AppValue<Dictionary<string, Type>> Known = new(() => new Dictionary<string, Type>
    {
        [NameOf(typeof(CloudDataDictionary))] = typeof(CloudDataDictionary),
        [NameOf(typeof(ObsoleteVersionable))] = typeof(ObsoleteVersionable),
    });

    public static IReadOnlyDictionary<string, Type> ByName => Known.Value;

    internal static string ScriptLibrary => FullNameOf(Game.Current.Assets.Get<OstrelConfig>().ScriptLibrary);

    private static string PackageLibrary => FullNameOf("com.hollin.userdatacloudsave");

    /// <summary>Allows these classes and those of the records in them.</summary>
    public static void Allow(IEnumerable<Type> types)
    {
        foreach (var type in types.Where(type => type.IsDefined(typeof(StoredNameAttribute))))
        {
            if (Known.Value.TryAdd(NameOf(type), type))
            {
                Allow(type.GetFields().Select(field => RecordTypes.ItemOf(field.FieldType) ?? field.FieldType));
            }
        }
    }

    internal static string NameOf(Type type) => type.GetCustomAttribute<StoredNameAttribute>()?.Name
        ?? throw new NotSupportedException($"{type} has no name under which it may be stored");

    /// <summary>The library that stored copies name beside the class.</summary>
    internal static string LibraryOf(Type type) =>
        type.Assembly == typeof(StoredClasses).Assembly ? PackageLibrary : ScriptLibrary;

    private static string FullNameOf(string library) =>
        $"{library}, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
}

/// <summary>Lets stored copies of the player's progress name this class. They keep the full name that it had when the
/// first of them was written.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StoredNameAttribute(string name) : Attribute
{
    public string Name => name;
}
