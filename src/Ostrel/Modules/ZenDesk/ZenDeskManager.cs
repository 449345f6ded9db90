using Engine;
using Phone;

namespace Ostrel;

/// <summary>The way to the studio's support desk: to help pages and a form for the player, and for what he writes with a
/// rating.</summary>
public sealed class ZenDeskManager
{
    private const string Target = "Android";

    private static readonly AppValue<ZenDeskManager> Running = new(() => new ZenDeskManager());

    private ZendeskUIVariant? zendeskMainObject;

    private ZenDeskManager() => MediatorLocator.ResolveOrRegister<ICoreEvent>(trackHistory: false)
        .Subscribe<ZendeskSendAppRatingMessageEvent>(SendAppRatingMessage);

    public static ZenDeskManager Instance => Running.Value;

    /// <summary>Builds the screens of the support desk, which then outlive all scenes. The game sets it.</summary>
    public Func<ZendeskUIVariant>? Template { get; set; }

    public bool Initialised => zendeskMainObject is not null;

    private static AppDeclination App => AppDeclinationManager.AppDeclination!;

    private static string Version => Game.Current.App.Version;

    public void Initialise()
    {
        if (Initialised || Template is null)
        {
            return;
        }
        var screens = Game.Current.Scenes.Build(Template);
        screens.Object.KeepAcrossScenes();
        SupportService.Instance.Start();
        zendeskMainObject = screens;
    }

    /// <summary>Opens the help pages if the app has some, else the form. False before the library has started.</summary>
    public bool OpenContactForm()
    {
        if (App.faqIDs.Count > 0)
        {
            zendeskMainObject?.OpenHelpCenter();
        }
        else
        {
            zendeskMainObject?.OpenSupportForm();
        }
        return Initialised;
    }

    /// <summary>As <see cref="OpenContactForm"/>, but a call before the library has started waits until it has.</summary>
    public async Task OpenContactFormAsync()
    {
        await AwaitForInit();
        OpenContactForm();
    }

    /// <summary>Opens the help pages, as soon as the library has started.</summary>
    public void OpenHelpCenter() => OpenWhenReady(screens => screens.OpenHelpCenter()).FireAndForget();

    /// <summary>Opens the form, as soon as the library has started.</summary>
    public void OpenSupportForm() => OpenWhenReady(screens => screens.OpenSupportForm()).FireAndForget();

    public async Task AwaitForInit()
    {
        const double secondsBetweenLooks = 0.1;
        while (!Initialised)
        {
            await Game.Current.Delay(secondsBetweenLooks);
        }
    }

    private void SendAppRatingMessage(ZendeskSendAppRatingMessageEvent message)
    {
        if (zendeskMainObject is { } screens)
        {
            screens.SendAppRatingMessage(message.Message, message.Answered);
        }
        else
        {
            message.Answered?.Invoke(false);
        }
    }

    private async Task OpenWhenReady(Action<ZendeskUIVariant> open)
    {
        await AwaitForInit();
        open(zendeskMainObject!);
    }

    public static string GetZendeskSubject() => $"{App.AppName} {App.CompanyName} {Target} v{Version}";

    public static string GetZendeskSubjectForAppRating() =>
        $"Rating Feedback {App.AppName} {App.CompanyName} {Target} {Version} {BuildNumber.GetBuildNumber()}";

    /// <summary>What helps the studio to find a problem.</summary>
    public static string GetZenDeskBody() => $"""
        App Name: {App.AppName}
        Device Model: {Native.DeviceModel}
        Operation System: {Device.Current.Settings.OsVersion}
        Language: {LocalizationController.currentLanguage}
        Device Language: {LocalizationController.DeviceLanguage}
        Country: {Native.CountryCode}
        App Version: {Version}
        Screen Dimension: {Game.Current.Display.Width} x {Game.Current.Display.Height} pixels
        """.ReplaceLineEndings("\n");
}
