using Engine;

namespace Ostrel;

/// <summary>Lets players recommend the game: through the first app of the studio's list that is there, or else through
/// one that they choose.</summary>
public sealed class ShareManager : Singleton<ShareManager>
{
    private const string RemoteConfigKey = "SharingConfig";
    private const string SharePopupDefaultTitle = "Share Via";
    private const string DefaultCountryConfigLangPattern = "Default";

    /// <summary>None without sharing.</summary>
    public ISharePlatform? Platform { get; private set; }

    /// <summary>None until the remote values are there, and always without sharing.</summary>
    public SharingConfig? Config { get; set; }

    public void Initialize(IRemoteConfig remoteConfig)
    {
        Platform = SharePlatformFactory.Create();
        remoteConfig.Follow<SharingConfig>(
            RemoteConfigKey, "SHAR", config => Config = config, onMissing: () => Config = new SharingConfig());
    }

    /// <summary>Takes the settings from a text, for games that get them another way than from the remote values. Throws
    /// when it holds none.</summary>
    public void ApplyRemoteConfig(string json) => Config = DataCache.Deserialize<SharingConfig>(json) ?? Config;

    /// <summary>Shares the game with its own picture.</summary>
    /// <inheritdoc cref="Share(Picture?, Action?, string?, string?, string?)"/>
    public void Share(
        Action? onShare = null, string? customSharingMessage = null, string? customSharingPopupTitle = null,
        string? customSharingSubject = null) => Share(
        AppDeclinationManager.AppDeclination?.ShareImage, onShare, customSharingMessage, customSharingPopupTitle,
        customSharingSubject);

    /// <inheritdoc cref="Share(Picture?, Action?, string?, string?, string?)"/>
    public void ShareWithCustomImage(
        Picture? image, Action? onShare = null, string? customSharingMessage = null,
        string? customSharingPopupTitle = null, string? customSharingSubject = null) =>
        Share(image, onShare, customSharingMessage, customSharingPopupTitle, customSharingSubject);

    /// <summary>Shares the game. A text that is missing is taken from the remote values.</summary>
    /// <param name="image">Goes along to apps that take one.</param>
    /// <param name="onShare">Runs before the player is asked, and even when there is nothing to share.</param>
    /// <param name="customSharingMessage">What the player says.</param>
    /// <param name="customSharingPopupTitle">Stands above the choice of an app.</param>
    /// <param name="customSharingSubject">For apps that send letters.</param>
    public void Share(
        Picture? image, Action? onShare = null, string? customSharingMessage = null,
        string? customSharingPopupTitle = null, string? customSharingSubject = null)
    {
        Game.Current.Log.Guard(onShare);
        if (Config is not { } config || Platform is not { } platform)
        {
            return;
        }
        Share(
            [.. config.AppPriorityList.Select(name => FindInstalled(platform, name)).OfType<SharingApp>()],
            customSharingMessage, customSharingPopupTitle, customSharingSubject);

        // An app through which nothing was shared makes way for the next one, which gets the usual texts.
        void Share(SharingApp[] apps, string? message = null, string? title = null, string? subject = null)
        {
            var text = CreateSharingMessage(config, message);
            if (apps is [var first, .. var others])
            {
                platform.Share(first, text, image, isShared =>
                {
                    if (!isShared)
                    {
                        Share(others);
                    }
                });
                return;
            }
            platform.ShowChooser(
                FirstText(title, GetText(config.SharingPopupTitle), GetText(SharePopupDefaultTitle)), text,
                FirstText(subject, GetText(config.SharingSubject), LocalizationController.ProductName), image,
                GetPriorityList(config));
        }
    }

    private static SharingApp? FindInstalled(ISharePlatform platform, string? name)
    {
        var id = !Enum.TryParse<SharingApp>(name, out var app) ? "" : app switch
        {
            SharingApp.facebook => platform.FacebookMessengerId,
            SharingApp.whatsapp => platform.WhatsAppId,
            _ => "",
        };
        return id != "" && DeviceApps.IsInstalled(id) ? app : null;
    }

    private static string CreateSharingMessage(SharingConfig config, string? custom)
    {
        if (string.IsNullOrEmpty(custom) && config.SharingMessages is { Count: > 0 } messages)
        {
            custom = GetText(messages[Game.Current.Random.Next(messages.Count)]);
        }
        var text = FirstText(custom, LocalizationController.Get("kt_share_check_this", "Please check this app: "));
        return string.IsNullOrEmpty(config.AppLink) ? text : $"{text}\n\n{config.AppLink}";
    }

    private static string[] GetPriorityList(SharingConfig config)
    {
        var language = LocalizationController.DeviceLanguage.ToString();
        var countries = config.CountryConfigs?.OfType<SharingCountryConfig>().ToList() ?? [];
        var country = countries.Find(country => country.SystemLangPattern is { Length: > 0 } pattern
                && language.Contains(pattern, StringComparison.Ordinal))
            ?? countries.Find(country => country.SystemLangPattern is null or "" or DefaultCountryConfigLangPattern);
        return [.. country?.SharingAppPriority ?? []];
    }

    /// <summary>The text of a key, or the key.</summary>
    private static string? GetText(string? key) => LocalizationController.Get(key, key);

    private static string FirstText(params ReadOnlySpan<string?> texts)
    {
        foreach (var text in texts)
        {
            if (!string.IsNullOrEmpty(text))
            {
                return text;
            }
        }
        return "";
    }
}
