using Kit;

namespace Phone;

/// <summary>Offers to send something through another app. Nothing leaves this computer.</summary>
public sealed class ShareSheet : PhoneCard
{
    /// <summary>Of apps that are named by their ids.</summary>
    private static readonly Dictionary<string, string> AppNames =
        new() { ["com.facebook.orca"] = "Messenger", ["com.whatsapp"] = "WhatsApp" };

    private Action<ShareResult>? answer;

    private ShareSheet(SharedContent content, Action<ShareResult>? answer) : base(PhoneCardKind.Share, content.Text) =>
        (Content, this.answer) = (content, answer);

    public SharedContent Content { get; }

    private protected override (string? Text, Action Choose)[] Actions => [(Words.Get("ma_support_send"), Send)];

    /// <param name="content">What to send.</param>
    /// <param name="answer">Hears what has come of it, when the player has chosen.</param>
    public static void Open(SharedContent content, Action<ShareResult>? answer = null)
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(ShareSheet), nameof(Open), content.Target, content.Title, content.Subject, content.Text);
        phone.Screen.Show(new ShareSheet(content, answer));
    }

    public void Send() => End(Device.Current.Settings.Sharing.Result);

    /// <summary>An app that shows the text has got it, unless it asks the player itself. A player who closes the
    /// choice of an app has sent nothing.</summary>
    public override void Close()
    {
        if (Content is { Target: null } or { AsksPlayer: true })
        {
            End(ShareResult.NotShared);
        }
        else
        {
            Send();
        }
    }

    private protected override void DrawDetails(PhonePanel panel)
    {
        panel.AddHeading(Content.Target is { } app ? AppNames.GetValueOrDefault(app, app) : Content.Title);
        if (Content.Picture is { } picture)
        {
            panel.AddPicture(picture);
        }
        panel.AddMessage(Content.Subject);
    }

    private void End(ShareResult result)
    {
        base.Close();
        var told = answer;
        answer = null;
        told?.Invoke(result);
    }
}
