using Engine;

namespace Ostrel;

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
