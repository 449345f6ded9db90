using Engine;

namespace Phone;

/// <summary>The social network's service on the phone. It takes events before its start as well.</summary>
public static class FacebookSdk
{
    private static readonly AppValue<bool> Initialized = new();

    public static bool IsInitialized => Initialized.Value;

    /// <summary>Starts the service. It needs no network for that.</summary>
    /// <param name="options">For which app.</param>
    /// <param name="onComplete">Runs once on the main thread in a later frame, however the start has ended.</param>
    public static void Initialize(FacebookOptions options, Action onComplete)
    {
        var phone = Device.Current;
        Hear(nameof(Initialize), options);
        var outcome = phone.Settings.Facebook.Start;
        if (outcome != FacebookStart.Silent)
        {
            var game = Game.Current;
            phone.Thread.Post(() => game.Post(() =>
            {
                Initialized.Value |= outcome == FacebookStart.Success;
                onComplete();
            }));
        }
    }

    /// <summary>Tells that the player uses the app.</summary>
    public static void ActivateApp() => Hear(nameof(ActivateApp));

    /// <param name="name">The event's name.</param>
    /// <param name="valueToSum">What the network adds up over all events of this name.</param>
    /// <param name="parameters">Texts and numbers by name.</param>
    public static void LogAppEvent(
        string name, float? valueToSum = null, IReadOnlyDictionary<string, object>? parameters = null) =>
        Device.Current.Hear(
            nameof(FacebookSdk), nameof(LogAppEvent), [name, valueToSum, parameters],
            isRefused: name == Device.Current.Settings.Facebook.RefusedEvent);

    public static void LogPurchase(
        decimal price, string currency, IReadOnlyDictionary<string, object>? parameters = null) =>
        Hear(nameof(LogPurchase), price, currency, parameters);

    /// <summary>Whether the service tells events of its own accord, such as launches.</summary>
    public static void SetAutoLogAppEventsEnabled(bool isEnabled) =>
        Hear(nameof(SetAutoLogAppEventsEnabled), isEnabled);

    /// <summary>Whether what the player does may be tied to advertisements.</summary>
    public static void SetAdvertiserTrackingEnabled(bool isEnabled) =>
        Hear(nameof(SetAdvertiserTrackingEnabled), isEnabled);

    /// <summary>Whether the phone's id for advertisements may be used.</summary>
    public static void SetAdvertiserIdCollectionEnabled(bool isEnabled) =>
        Hear(nameof(SetAdvertiserIdCollectionEnabled), isEnabled);

    private static void Hear(string call, params object?[] arguments) =>
        Device.Current.Hear(nameof(FacebookSdk), call, arguments);
}

/// <summary>With what the social network's service starts. It holds secrets.</summary>
public sealed class FacebookOptions
{
    public required string AppId { get; init; }
    public required string ClientToken { get; init; }

    /// <summary>Keeps the player's session for the network's web pages.</summary>
    public bool Cookie { get; init; } = true;

    /// <summary>Asks at the start whether the player is logged in.</summary>
    public bool Status { get; init; } = true;

    /// <summary>Draws the network's own elements in web pages.</summary>
    public bool Xfbml { get; init; }

    /// <summary>Asks only once before requests go to the same friend.</summary>
    public bool FrictionlessRequests { get; init; } = true;

    public bool Logging { get; init; }
    public string? AuthResponse { get; init; }
    public string Locale { get; init; } = "en_US";

    /// <summary>Without the secrets.</summary>
    public override string ToString() => $"(cookie {Cookie}, status {Status}, XFBML {Xfbml}, "
        + $"frictionless requests {FrictionlessRequests}, logging {Logging}, locale {Locale})";
}
