/*
 * Turns a dictionary into a flat run of numbered records. Write gives the dictionary the first
 * number and queues it, then takes objects off the queue until none is left. WriteObject and
 * WriteArray each put down one of them, while WriteValue writes plain values, pairs and newly met
 * texts on the spot, and for other objects leaves a reference and queues them through Schedule.
 * Objects, texts and libraries all draw their numbers from lastId. Nothing is reset, so an
 * instance serves for a single dictionary.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
using static Ostrel.CloudSave.RecordTypes;

namespace Ostrel.CloudSave;

/// <summary>
/// Writes a dictionary in the form that <see cref="RecordReader"/> reads. The members of an object stand together; an
/// object among them is only named there and follows later. The first object of a class also describes that class.
/// </summary>
internal sealed class RecordWriter
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    private readonly MemoryStream stream = new();
    private readonly BinaryWriter output;
    private readonly Queue<object> waiting = new();
    /// <summary>
    /// Compares by reference: an object met twice is written once and referred to afterwards, while
    /// two equal but separate texts get a number each.
    /// </summary>
    private readonly Dictionary<object, int> ids = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Type, int> describedBy = [];
    private readonly Dictionary<string, int> libraryIds = [];
    private int lastId;

    public RecordWriter() => output = new BinaryWriter(stream, Encoding.UTF8);

    /// <summary>
    /// These values go out as the leading byte of a record, so they must keep the format's numbers.
    /// </summary>
    private enum Record : byte
    {
        Header = 0,
        ClassWithId = 1,
        FrameworkClass = 4,
        Class = 5,
        Text = 6,
        Array = 7,
        Plain = 8,
        Reference = 9,
        Null = 10,
        End = 11,
        Library = 12,
        PlainArray = 15,
        TextArray = 17,
    }

    private readonly record struct Member(string Name, Type Type, object? Value);

    public byte[] Write(CloudDataDictionary dictionary)
    {
        Begin(Record.Header, Schedule(dictionary));
        output.Write(-1);
        output.Write(1);
        output.Write(0);
        while (waiting.TryDequeue(out var next))
        {
            if (next is Array array)
            {
                WriteArray(array, ids[next]);
            }
            else
            {
                WriteObject(next, ids[next]);
            }
        }
        output.Write((byte)Record.End);
        return stream.ToArray();
    }

    private static IEnumerable<Member> MembersOf(object value) => value switch
    {
        CloudDataDictionary dictionary => MembersOf(dictionary),
        KeyValuePair<string, object?> pair =>
            [new Member("key", typeof(string), pair.Key), new Member("value", typeof(object), pair.Value)],
        IList list => MembersOf(list),
        _ => Array.ConvertAll(
            Fields.GetOrAdd(value.GetType(), type => type.GetFields()),
            field => new Member(field.Name, field.FieldType, field.GetValue(value))),
    };

    private static IEnumerable<Member> MembersOf(CloudDataDictionary dictionary)
    {
        yield return new Member("Version", typeof(int), dictionary.Count);
        // Only its name matters. It has no public fields and so becomes a record without members,
        // and NameOf puts its class name behind System.Collections.Generic.
        var comparer = new GenericEqualityComparer<string>();
        yield return new Member("Comparer", comparer.GetType(), comparer);
        yield return new Member("HashSize", typeof(int), dictionary.Capacity);
        if (dictionary.Count > 0)
        {
            yield return new Member("KeyValuePairs", typeof(KeyValuePair<string, object>[]), dictionary.ToArray());
        }
    }

    private static IEnumerable<Member> MembersOf(IList list)
    {
        // Copies just the items in use. A list of three with room for four gives an array of three
        // and a _size of 3. The list must be a List<>, since ItemOf yields null for other types.
        var items = Array.CreateInstance(ItemOf(list.GetType())!, list.Count);
        list.CopyTo(items, 0);
        yield return new Member("_items", items.GetType(), items);
        yield return new Member("_size", typeof(int), list.Count);
        yield return new Member("_version", typeof(int), 0);
    }

    private void WriteObject(object value, int id)
    {
        var type = value.GetType();
        var members = MembersOf(value).ToArray();
        NameLibrary(type);
        // Describe looks up the libraries of the members' types by number, so they must be named
        // before the class record begins.
        foreach (var member in members)
        {
            NameLibrary(member.Value?.GetType() ?? member.Type);
        }
        if (describedBy.TryGetValue(type, out var first))
        {
            // Names and types are not repeated here, only the number of the first object of the
            // class. The members must therefore come in the same order as they did there.
            Begin(Record.ClassWithId, id);
            output.Write(first);
        }
        else
        {
            describedBy[type] = id;
            Describe(type, id, members);
        }
        foreach (var member in members)
        {
            WriteValue(member.Value, member.Type);
        }
    }

    private void Describe(Type type, int id, Member[] members)
    {
        var isOwn = DeclaredAs(type) == Declared.Class;
        Begin(isOwn ? Record.Class : Record.FrameworkClass, id);
        output.Write(NameOf(type));
        output.Write(members.Length);
        Array.ForEach(members, member => output.Write(member.Name));
        // All type bytes come first, then all further details, hence separate passes. For a list
        // of int, the members _items, _size and _version give the bytes 7, 0, 0 and then 8, 8, 8.
        Array.ForEach(members, member => output.Write((byte)DeclaredAs(member.Type)));
        Array.ForEach(members, member => WriteDeclaration(member.Type));
        if (isOwn)
        {
            output.Write(libraryIds[LibraryOf(type)]);
        }
    }

    private void WriteArray(Array array, int id)
    {
        var itemType = array.GetType().GetElementType()!;
        switch (DeclaredAs(array.GetType()))
        {
            case Declared.PlainArray:
                Begin(Record.PlainArray, id);
                output.Write(array.Length);
                WriteDeclaration(itemType);
                break;
            case Declared.TextArray:
                Begin(Record.TextArray, id);
                output.Write(array.Length);
                break;
            default:
                const byte singleDimension = 0;
                // The declaration below needs the library's number, and a library record must not
                // fall inside the array's own, so this comes before Begin.
                NameLibrary(itemType);
                Begin(Record.Array, id);
                output.Write(singleDimension);
                output.Write(array.Rank);
                output.Write(array.Length);
                output.Write((byte)DeclaredAs(itemType));
                WriteDeclaration(itemType);
                break;
        }
        foreach (var item in array)
        {
            WriteValue(item, itemType);
        }
    }

    private void WriteValue(object? value, Type declared)
    {
        switch (value)
        {
            case null:
                output.Write((byte)Record.Null);
                break;
            // The condition also reserves the number. With lastId at 7, a new text is entered as 8
            // and Begin then raises lastId to the same 8. When the same instance comes again,
            // TryAdd fails and the default case writes a reference to 8.
            case string text when ids.TryAdd(text, lastId + 1):
                Begin(Record.Text, ++lastId);
                output.Write(text);
                break;
            // Must precede the ValueType case, because a pair is a value type too.
            case KeyValuePair<string, object?>:
                // A structure lies where it belongs. Its number is negative.
                WriteObject(value, -++lastId);
                break;
            case ValueType:
                // A member declared as object does not tell the reader what it holds, so the type
                // goes along. An int 5 is written as 8, 8 and its four bytes there, but as the
                // four bytes alone where int is declared.
                if (declared == typeof(object))
                {
                    output.Write((byte)Record.Plain);
                    WriteDeclaration(value.GetType());
                }
                WritePlain(value);
                break;
            default:
                Begin(Record.Reference, Schedule(value));
                break;
        }
    }

    private void WritePlain(object value)
    {
        switch (value)
        {
            case bool isSet:
                output.Write(isSet);
                break;
            case int number:
                output.Write(number);
                break;
            case long number:
                output.Write(number);
                break;
            case float number:
                output.Write(number);
                break;
            case double number:
                output.Write(number);
                break;
        }
    }

    private void Begin(Record record, int id)
    {
        output.Write((byte)record);
        output.Write(id);
    }

    private int Schedule(object value)
    {
        // An object enters the queue only when it gets its number, so objects that refer to each
        // other cannot keep Write going forever.
        if (!ids.TryGetValue(value, out var id))
        {
            id = ids[value] = ++lastId;
            waiting.Enqueue(value);
        }
        return id;
    }

    /// <summary>A library comes before the first object that needs it.</summary>
    private void NameLibrary(Type type)
    {
        // TryAdd stands last, so that a number is taken only for a library not yet named. A class
        // already described had its library named then.
        if (!type.IsPrimitive && !describedBy.ContainsKey(type) && DeclaredAs(type) == Declared.Class
            && libraryIds.TryAdd(LibraryOf(type), lastId + 1))
        {
            Begin(Record.Library, ++lastId);
            output.Write(LibraryOf(type));
        }
    }

    private void WriteDeclaration(Type type)
    {
        // Texts, objects and text arrays write nothing here, as their type byte says it all.
        switch (DeclaredAs(type))
        {
            case Declared.Plain:
                output.Write(PlainTypes[type]);
                break;
            case Declared.PlainArray:
                output.Write(PlainTypes[type.GetElementType()!]);
                break;
            case Declared.FrameworkClass:
                output.Write(NameOf(type));
                break;
            case Declared.Class:
                output.Write(NameOf(type));
                output.Write(libraryIds[LibraryOf(type)]);
                break;
        }
    }

    /// <summary>Stands for the framework's own, which a dictionary names.</summary>
    private sealed class GenericEqualityComparer<T>;
}
