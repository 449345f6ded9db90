using Engine;
using Phone;

namespace Ostrel;

/// <summary>By what the studio's services know this installation of the app.</summary>
public interface IFirebaseInstallations
{
    /// <summary>Raised once; later callers read <see cref="Token"/>.</summary>
    event Action<string>? OnTokenReady;

    /// <summary>Raised once, after the token; later callers read <see cref="Id"/>.</summary>
    event Action<string>? OnIdReady;

    /// <summary>None until it is known.</summary>
    string? Token { get; }

    /// <inheritdoc cref="Token"/>
    string? Id { get; }

    Task InitializeAsync();
}

public sealed class FirebaseInstallations : IFirebaseInstallations
{
    /// <summary>Stands for a token that could not be had.</summary>
    public const string EmptyToken = "EmptyToken";

    /// <inheritdoc cref="EmptyToken"/>
    public const string EmptyId = "EmptyId";

    private static readonly AppValue<IFirebaseInstallations> Running = new(() => new FirebaseInstallations());

    private FirebaseInstallations()
    {
    }

    public static IFirebaseInstallations Instance => Running.Value;

    public event Action<string>? OnTokenReady;
    public event Action<string>? OnIdReady;

    public string? Token { get; private set; }

    public string? Id { get; private set; }

    public async Task InitializeAsync()
    {
        var token = await FetchInstallationsInfoStrategy.FetchTokenAsync();
        Token = string.IsNullOrEmpty(token) ? EmptyToken : token;
        Game.Current.Log.Guard(OnTokenReady, Token);
        var id = await FetchInstallationsInfoStrategy.FetchIdAsync();
        Id = string.IsNullOrEmpty(id) ? EmptyId : id;
        Game.Current.Log.Guard(OnIdReady, Id);
    }
}

/// <summary>Asks again and again, for none in the end. Time without a network does not count.</summary>
public static class FetchInstallationsInfoStrategy
{
    public const int FetchAttemptCount = 10;

    /// <summary>Seconds.</summary>
    public const double FetchAttemptDelay = 0.5;

    public static Task<string?> FetchTokenAsync() =>
        Fetch(() => InstallationService.Instance.GetTokenAsync(forceRefresh: true));

    public static Task<string?> FetchIdAsync() => Fetch(InstallationService.Instance.GetIdAsync);

    private static async Task<string?> Fetch(Func<Task<string>> request)
    {
        for (var attempt = 0; attempt < FetchAttemptCount; attempt++)
        {
            while (!Native.IsNetworkAvailable)
            {
                await Task.Yield();
            }
            try
            {
                return await request();
            }
            catch (Exception exception)
            {
                Debug.Log($"The installation's data did not come: {exception.Message}");
                await Game.Current.Delay(FetchAttemptDelay);
            }
        }
        return null;
    }
}
