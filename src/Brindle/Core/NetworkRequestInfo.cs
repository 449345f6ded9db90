namespace Pellar;

/// <summary>What became of a request to the publisher's servers.</summary>
/// <param name="Url">Where it went.</param>
/// <param name="Method">How it was sent.</param>
/// <param name="Answer">What the server has said.</param>
/// <param name="Exception">Why there is no answer.</param>
public sealed record NetworkRequestInfo(
    string Url, string Method, string? Answer = null, Exception? Exception = null);
