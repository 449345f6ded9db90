namespace Phone;

/// <summary>
/// The app's handle to an object or a class of the phone's Java side. Calls run at once on the caller's thread and are
/// written to the phone's <see cref="CallLog"/>. A disposed handle takes no more calls; the object behind it lives on
/// while others hold it.
/// </summary>
public class JavaObject : IDisposable
{
    private readonly Type type;
    private readonly object? target;
    private bool isReleased;

    /// <summary>Creates an object of the Java class of this full name.</summary>
    public JavaObject(string className, params object?[] arguments)
    {
        type = JavaMembers.FindClass(className);
        Hear("new", arguments);
        target = JavaMembers.Create(type, Array.ConvertAll(arguments, Unwrap));
    }

    private protected JavaObject(Type type, object? target)
    {
        this.type = type;
        this.target = target;
    }

    public string ClassName => JavaMembers.NameOf(type);

    public void Call(string method, params object?[] arguments) => Run(target, method, arguments);

    public T Call<T>(string method, params object?[] arguments) => As<T>(Run(target, method, arguments), method);

    public void CallStatic(string method, params object?[] arguments) => Run(null, method, arguments);

    public T CallStatic<T>(string method, params object?[] arguments) => As<T>(Run(null, method, arguments), method);

    public T Get<T>(string field) => Read<T>(target, field);

    public T GetStatic<T>(string field) => Read<T>(null, field);

    public void Dispose()
    {
        isReleased = true;
        GC.SuppressFinalize(this);
    }

    public override string ToString() => ClassName;

    private T Read<T>(object? of, string field)
    {
        ObjectDisposedException.ThrowIf(isReleased, this);
        return As<T>(JavaMembers.Read(type, of, field), field);
    }

    private object? Run(object? on, string method, object?[] arguments)
    {
        ObjectDisposedException.ThrowIf(isReleased, this);
        Hear(method, arguments);
        return JavaMembers.Call(type, on, method, Array.ConvertAll(arguments, Unwrap));
    }

    private void Hear(string method, object?[] arguments)
    {
        var phone = Device.Current;
        phone.Calls.Add(ClassName, method, arguments);
        if (phone.Fails(ClassName, method))
        {
            throw new JavaException($"{method} of {ClassName} fails");
        }
    }

    private static JavaObject Wrap(object target) => new(target.GetType(), target);

    private static object? Unwrap(object? argument)
    {
        if (argument is not JavaObject handle)
        {
            return argument;
        }
        ObjectDisposedException.ThrowIf(handle.isReleased, handle);
        return handle.target;
    }

    private T As<T>(object? result, string member)
    {
        if (typeof(T) == typeof(JavaObject) && result is not null)
        {
            result = Wrap(result);
        }
        else if (typeof(T) == typeof(JavaObject[]) && result is object[] items)
        {
            result = Array.ConvertAll(items, Wrap);
        }
        return result switch
        {
            T value => value,
            null when default(T) is null => default!,
            _ => throw new JavaException($"{member} of {ClassName} gives no {typeof(T).Name}"),
        };
    }
}

/// <summary>A handle to a Java class itself, for its static members.</summary>
public sealed class JavaClass(string name) : JavaObject(JavaMembers.FindClass(name), null);

/// <summary>Ties a thread to the phone's Java side. The main thread always is; any other one is attached before it calls
/// Java, and detached when it is done.</summary>
public static class JavaThread
{
    public static void Attach() => Device.Current.Calls.Add(nameof(JavaThread), nameof(Attach));

    public static void Detach() => Device.Current.Calls.Add(nameof(JavaThread), nameof(Detach));
}
