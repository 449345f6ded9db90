namespace Engine;

/// <summary>The file fonts/fonts.json: which font files there are and what they are for.</summary>
[AssetPath(Folder + "fonts.json")]
internal sealed record FontList
{
    public const string Folder = "fonts/";

    /// <summary>The fonts that styles name.</summary>
    public Dictionary<string, NamedFont> Fonts { get; init; } = [];

    /// <summary>Fonts that serve for letters which a named font lacks, in this order.</summary>
    public FallbackFont[] Fallbacks { get; init; } = [];
}

/// <param name="Bold">The file that bold text takes; without one it is drawn thicker.</param>
internal sealed record NamedFont(string File, string? Bold = null);

/// <param name="Languages">The languages in which this font goes before the others.</param>
internal sealed record FallbackFont(string File, string[]? Languages = null);
