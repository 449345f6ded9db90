namespace Ostrel;

/// <summary>What <see cref="Native"/> asks of a platform.</summary>
public interface INativeUtils
{
    string CountryCode { get; }
    string DeviceModel { get; }
    float ScreenWidthInDp { get; }
    float ScreenHeightInDp { get; }
    int FooterAdDefaultHeightInDp { get; }
    bool IsPhone { get; }
    bool IsTablet { get; }

    /// <summary>Returns whether a composer opened.</summary>
    bool OpenEmailComposer(string recipient, string subject, string body, Func<string, string> escapeUrl);

    void OpenUrl(string url, string? title);
}

/// <summary>Knows the height of the footer ad better than the platform does.</summary>
public interface INativeUtilsSupplier
{
    float AdDefaultHeightInDp { get; }
}
