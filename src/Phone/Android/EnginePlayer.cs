using Engine;

namespace Phone;

/// <summary>The Java class that starts the app and holds its activity.</summary>
[JavaName("com.hollin.engine.EnginePlayer")]
internal static class EnginePlayer
{
    private static readonly AppValue<Activity> Running = new(() => new Activity());

    public static Activity currentActivity => Running.Value;
}
