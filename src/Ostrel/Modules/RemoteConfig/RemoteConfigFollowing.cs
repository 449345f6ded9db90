using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>How modules hear of the remote values. One that fails is logged and stops no other.</summary>
public static class RemoteConfigFollowing
{
    private const string FollowerFailed = "A follower of the remote values failed";

    /// <summary>Hands over the record as soon as the configuration is ready, and again after each fetch, until the owner
    /// is destroyed. An empty text is passed over: what it stands for has its numbers elsewhere until the studio sets it.
    /// So is a value that is missing or does not fit, with a warning.</summary>
    /// <param name="remoteConfig">The remote configuration.</param>
    /// <param name="key">The value's key.</param>
    /// <param name="logTag">Who asks, for the warning.</param>
    /// <param name="apply">Takes the record.</param>
    /// <param name="onMissing">For those who cannot keep what they have: called when there is no record.</param>
    /// <param name="owner">Unless another one is named, the component whose method <paramref name="apply"/> is.
    /// A lambda that uses a local belongs to none, and has to name it. Other classes follow as long as the app runs.</param>
    public static void Follow<T>(
        this IRemoteConfig remoteConfig, string key, string logTag, Action<T> apply, Action? onMissing = null,
        Component? owner = null) where T : class
    {
        owner ??= OwnerOf(apply);
        remoteConfig.Follow(() => ReadWhenReady().FireAndForget(LogFailure), owner);

        async Task ReadWhenReady()
        {
            await remoteConfig.IsReadyAsync(RemoteConfig.AwaitReadyTime);
            var isEmpty = remoteConfig[key] is { Text: "", Source: not RemoteValueSource.Static };
            var record = isEmpty ? null : remoteConfig.Deserialize<T>(key, logTag);
            if (owner is { IsDestroyed: true })
            {
                return;
            }
            if (record is not null)
            {
                apply(record);
            }
            else
            {
                onMissing?.Invoke();
            }
        }

        void LogFailure(Exception exception) => Game.Current.Log.Error($"{FollowerFailed} at {key}", exception, owner);
    }

    /// <summary>Lets a module read for itself, now and after each fetch, until the owner is destroyed: several values,
    /// or such as are no records.</summary>
    public static void Follow(this IRemoteConfig remoteConfig, Action read, Component? owner = null)
    {
        owner ??= OwnerOf(read);
        Read();
        remoteConfig.OnConfigFetched += Read;
        owner?.Destroyed += () => remoteConfig.OnConfigFetched -= Read;

        void Read()
        {
            // A follower that heard of the same fetch before may have destroyed the owner.
            if (owner is not { IsDestroyed: true })
            {
                Game.Current.Log.Guard(read, FollowerFailed, owner);
            }
        }
    }

    /// <summary>Runs the action now, or else when the first fetch has ended, in whichever way. For those who must not
    /// begin with a default.</summary>
    public static void AfterFirstFetch(this IRemoteConfig remoteConfig, Action run)
    {
        if (remoteConfig.Status > Status.Fetching)
        {
            run();
            return;
        }
        remoteConfig.OnConfigFetched += RunOnce;

        void RunOnce()
        {
            remoteConfig.OnConfigFetched -= RunOnce;
            run();
        }
    }

    private static Component? OwnerOf(Delegate follower) => follower.Target as Component
        ?? (IsClosureOfComponent(follower.Target)
            ? throw new ArgumentException("A lambda that uses a component and a local needs an owner", nameof(follower))
            : null);

    /// <summary>What a lambda uses lies in an object made by the compiler, which may lie in another one.</summary>
    private static bool IsClosureOfComponent(object? target) =>
        target?.GetType() is { } type && type.IsDefined(typeof(CompilerGeneratedAttribute))
        && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Select(field => field.GetValue(target))
            .Any(held => held is Component || IsClosureOfComponent(held));
}
