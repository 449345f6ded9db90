namespace Phone;

/// <summary>
/// Implements a Java interface for the app: the phone calls the public methods of the derived class by exactly their
/// names, on the phone's own thread.
/// </summary>
public abstract class JavaProxy(string interfaceName)
{
    /// <summary>Calls back, as the Java side does. It never runs inside the call that handed this proxy over.</summary>
    public void Answer(string method, params object?[] arguments) =>
        Device.Current.Thread.Post(() => JavaMembers.Call(GetType(), this, method, arguments));

    public override string ToString() => interfaceName;
}

/// <summary>An action for the phone to run.</summary>
public sealed class JavaRunnable(Action action) : JavaProxy("java.lang.Runnable")
{
    public void run() => action();
}
