namespace Phone;

/// <summary>One call of the app to the phone: the service or Java class, what was called, and with what.</summary>
public sealed record PhoneCall(string Service, string Name, IReadOnlyList<object?> Arguments)
{
    public override string ToString() => CallText.Of(this);
}

/// <summary>
/// Every call of the app to the phone, in order. It is kept in memory only and forgets the oldest calls in the end:
/// arguments may hold keys.
/// </summary>
public sealed class CallLog
{
    private const int Most = 10_000;

    private readonly Lock gate = new();
    private readonly Queue<PhoneCall> calls = new();

    public IReadOnlyList<PhoneCall> All
    {
        get
        {
            lock (gate)
            {
                return calls.ToArray();
            }
        }
    }

    /// <summary>The calls of this name, whatever the service.</summary>
    public IReadOnlyList<PhoneCall> Named(string name) => All.Where(call => call.Name == name).ToArray();

    public PhoneCall Add(string service, string name, params object?[] arguments)
    {
        var call = new PhoneCall(service, name, arguments);
        lock (gate)
        {
            if (calls.Count == Most)
            {
                calls.Dequeue();
            }
            calls.Enqueue(call);
        }
        return call;
    }
}
