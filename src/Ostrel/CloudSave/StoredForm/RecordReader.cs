using System.Collections;
using System.Formats.Nrbf;
using System.Reflection.Metadata;
using System.Runtime.Serialization;

namespace Ostrel.CloudSave;

/// <summary>Rebuilds a dictionary from its stored records. The bytes may be anything: only known classes are created,
/// and no more room is made than the bytes could fill.</summary>
internal sealed class RecordReader(byte[] bytes)
{
    private readonly MigratedCloudDataDictionaryBinder binder = new();
    private readonly Dictionary<TypeName, Type> classes = new(ReferenceEqualityComparer.Instance);

    /// <summary>How many places the lists may still have. A few bytes can claim any number.</summary>
    private long placesLeft = bytes.Length;

    public object Read()
    {
        var root = NrbfDecoder.DecodeClassRecord(new MemoryStream(bytes));
        var type = FindClass(root);
        return type == typeof(CloudDataDictionary) ? ReadDictionary(root) : ReadRecord(root, type);
    }

    private CloudDataDictionary ReadDictionary(ClassRecord record)
    {
        var dictionary = new CloudDataDictionary();
        // An empty dictionary has no such member.
        if (record.HasMember("KeyValuePairs"))
        {
            foreach (var item in ReadArray(record.GetArrayRecord("KeyValuePairs")))
            {
                var pair = Require(item, "System.Collections.Generic.KeyValuePair`2");
                dictionary[pair.GetString("key")!] = ReadValue(pair.GetRawValue("value"), typeof(object));
            }
        }
        return dictionary;
    }

    /// <summary>Goes only into records of the declared class. No class holds itself, so this ends, also where the data
    /// lets a record refer to the one in which it lies.</summary>
    private object? ReadValue(object? value, Type declared) => value switch
    {
        null or string => value,
        ClassRecord record when FindClass(record) is var type && type.IsAssignableTo(declared) => ReadRecord(record, type),
        _ when RecordTypes.PlainTypes.ContainsKey(value.GetType()) => value,
        _ => throw new SerializationException($"{value} is no value that may be stored"),
    };

    private object ReadRecord(ClassRecord record, Type type)
    {
        if (type == typeof(CloudDataDictionary))
        {
            throw new SerializationException("A dictionary lies in another one");
        }
        var made = Activator.CreateInstance(type)!;
        var fields = type.GetFields();
        var known = 0;
        foreach (var field in fields)
        {
            // The class may have had no such member yet: the value of a new record stays.
            if (!record.HasMember(field.Name))
            {
                continue;
            }
            known++;
            if (record.GetRawValue(field.Name) is { } value)
            {
                field.SetValue(made, RecordTypes.ItemOf(field.FieldType) is null
                    ? ReadValue(value, field.FieldType)
                    : ReadList(Require(value, "System.Collections.Generic.List`1"), field.FieldType));
            }
        }
        if (known < record.MemberNames.Count())
        {
            var unknown = record.MemberNames.Except(fields.Select(field => field.Name)).First();
            throw new SerializationException($"This version knows no {unknown} of {type.Name}");
        }
        return made;
    }

    private IList ReadList(ClassRecord list, Type type)
    {
        var made = (IList)Activator.CreateInstance(type)!;
        var declared = RecordTypes.ItemOf(type)!;
        // The places after the last item are empty.
        foreach (var item in ReadArray(list.GetArrayRecord("_items"))[..list.GetInt32("_size")])
        {
            made.Add(ReadValue(item, declared) ?? throw new SerializationException("An item of a list is missing"));
        }
        return made;
    }

    private object?[] ReadArray(ArrayRecord? array)
    {
        placesLeft -= array?.Lengths[0] ?? 0;
        if (placesLeft < 0)
        {
            throw new SerializationException("The lists claim more room than the data could fill");
        }
        return array switch
        {
            SZArrayRecord<int> numbers => [.. numbers.GetArray()],
            SZArrayRecord<string> texts => texts.GetArray(),
            SZArrayRecord<SerializationRecord> records => records.GetArray(),
            _ => throw new SerializationException("A list holds what cannot be stored"),
        };
    }

    private Type FindClass(ClassRecord record)
    {
        // All records of a class share its name.
        if (!classes.TryGetValue(record.TypeName, out var type))
        {
            type = classes[record.TypeName] = FindClass(record.TypeName);
        }
        return type;
    }

    private Type FindClass(TypeName typeName)
    {
        var library = typeName.AssemblyName?.FullName ?? "";
        var name = typeName.FullName;
        return binder.BindToType(library, name)
            ?? (StoredClasses.ByName.TryGetValue(name, out var type) && StoredClasses.LibraryOf(type) == library
                ? type
                : throw new SerializationException($"{name} of {library} is no class that may be stored"));
    }

    private static ClassRecord Require(object? value, string frameworkClass) =>
        value is ClassRecord { TypeName: { IsConstructedGenericType: true } type } record
            && type.GetGenericTypeDefinition().FullName == frameworkClass
            ? record
            : throw new SerializationException($"A {frameworkClass} was expected");
}
