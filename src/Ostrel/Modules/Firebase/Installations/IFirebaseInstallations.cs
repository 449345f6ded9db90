namespace Ostrel;

/// <summary>By what the studio's services know this installation of the app.</summary>
public interface IFirebaseInstallations
{
    /// <summary>Raised once; whoever comes later reads <see cref="Token"/>.</summary>
    event Action<string>? OnTokenReady;

    /// <summary>Raised once, after the token; whoever comes later reads <see cref="Id"/>.</summary>
    event Action<string>? OnIdReady;

    /// <summary>None until it is known.</summary>
    string? Token { get; }

    /// <inheritdoc cref="Token"/>
    string? Id { get; }

    Task InitializeAsync();
}
