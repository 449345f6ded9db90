namespace Phone;

/// <summary>Ties a thread to the phone's Java side. The main thread always is; any other one is attached before it calls
/// Java, and detached when it is done.</summary>
public static class JavaThread
{
    public static void Attach() => Device.Current.Calls.Add(nameof(JavaThread), nameof(Attach));

    public static void Detach() => Device.Current.Calls.Add(nameof(JavaThread), nameof(Detach));
}
