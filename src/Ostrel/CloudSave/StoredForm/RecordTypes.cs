namespace Ostrel.CloudSave;

/// <summary>What a member or an item of a list is declared as, with the record format's numbers.</summary>
internal enum Declared : byte
{
    Plain = 0,
    Text = 1,
    Object = 2,
    FrameworkClass = 3,
    Class = 4,
    TextArray = 6,
    PlainArray = 7,
}

/// <summary>How the record format speaks of types.</summary>
internal static class RecordTypes
{
    private const string FrameworkLibrary =
        "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    /// <summary>The plain types besides texts, with their numbers.</summary>
    public static readonly Dictionary<Type, byte> PlainTypes = new()
    {
        [typeof(bool)] = 1,
        [typeof(double)] = 6,
        [typeof(int)] = 8,
        [typeof(long)] = 9,
        [typeof(float)] = 11,
    };

    /// <summary>What a list holds; null for anything else.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    public static Declared DeclaredAs(Type type)
    {
        var item = type.GetElementType();
        return type == typeof(object) ? Declared.Object
            : type == typeof(string) ? Declared.Text
            : item == typeof(string) ? Declared.TextArray
            : PlainTypes.ContainsKey(type) ? Declared.Plain
            : item is not null && PlainTypes.ContainsKey(item) ? Declared.PlainArray
            : (item ?? type).IsGenericType ? Declared.FrameworkClass
            : Declared.Class;
    }

    /// <summary>The full name, which for lists and the like holds those of what is in them.</summary>
    public static string NameOf(Type type)
    {
        if (type.GetElementType() is { } item)
        {
            return NameOf(item) + "[]";
        }
        if (type.IsGenericType)
        {
            var arguments = type.GetGenericArguments().Select(part => $"[{NameOf(part)}, {LibraryOf(part)}]");
            return $"System.Collections.Generic.{type.Name}[{string.Join(',', arguments)}]";
        }
        return DeclaredAs(type) == Declared.Class ? StoredClasses.NameOf(type) : type.FullName!;
    }

    public static string LibraryOf(Type type) => DeclaredAs(type) == Declared.Class
        ? StoredClasses.LibraryOf(type.GetElementType() ?? type)
        : FrameworkLibrary;
}
