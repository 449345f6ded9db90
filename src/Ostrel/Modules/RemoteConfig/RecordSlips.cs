using Engine;

namespace Ostrel;

/// <summary>Finds what the studio has hardly meant in a remote record that can be read: names that nothing reads, and
/// members that were left out although the app brings another value along than the record then has.</summary>
internal sealed class RecordSlips
{
    private readonly List<string> unread = [];
    private readonly List<string> missing = [];

    /// <param name="text">The remote value.</param>
    /// <param name="read">The record that was read from it.</param>
    /// <param name="shipped">The record that the app brings along, if it does.</param>
    /// <param name="faults">What did not fit, of which the log knows already.</param>
    /// <returns>A line for the log; none when all is well.</returns>
    public static string? Describe<T>(string text, T read, T? shipped, List<JsonFault> faults) where T : class
    {
        var slips = new RecordSlips();
        slips.Compare(JsonText.Parse(text), ToTree(read), shipped is null ? null : ToTree(shipped), "");
        var unread = string.Join(", ", slips.unread.Except(faults.Select(fault => fault.Path)));
        var missing = string.Join(", ", slips.missing);
        return (unread, missing) switch
        {
            ("", "") => null,
            (_, "") => $"nothing reads its {unread}",
            ("", _) => $"it lacks {missing}, which the shipped one sets to something else",
            _ => $"it lacks {missing}, which the shipped one sets to something else, and nothing reads its {unread}",
        };
    }

    private static object? ToTree<T>(T record) => JsonText.Parse(DataCache.Serialize(record));

    private void Compare(object? text, object? read, object? shipped, string path)
    {
        switch (text, read)
        {
            case (OrderedDictionary<string, object?> named, OrderedDictionary<string, object?> members):
                var others = shipped as OrderedDictionary<string, object?> ?? [];
                foreach (var (name, value) in named.Where(member => !member.Key.StartsWith('$')))
                {
                    if (members.TryGetValue(name, out var member))
                    {
                        Compare(value, member, others.GetValueOrDefault(name), $"{path}{name}.");
                    }
                    else
                    {
                        unread.Add(path + name);
                    }
                }
                missing.AddRange(
                    from other in others
                    where !named.ContainsKey(other.Key) && members.TryGetValue(other.Key, out var member)
                        && JsonText.PrintCompact(member) != JsonText.PrintCompact(other.Value)
                    select path + other.Key);
                break;
            case (List<object?> values, List<object?> items) when values.Count == items.Count:
                for (var i = 0; i < items.Count; i++)
                {
                    Compare(values[i], items[i], shipped: null, $"{path}{i}.");
                }
                break;
        }
    }
}
