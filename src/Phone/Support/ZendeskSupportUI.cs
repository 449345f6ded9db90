using System.Net.Mail;
using Engine;
using Kit;

namespace Phone;

/// <summary>The form with which players write to the studio. Its look is the app's.</summary>
public abstract class ZendeskSupportUI : Component
{
    private readonly List<string> attachments = [];

    public ZendeskUI ui = null!;
    public TextField message = null!;
    public TextField userName = null!;
    public TextField email = null!;
    public Button send = null!;

    /// <summary>Has the name of the field or, in its place, what is wrong with it.</summary>
    public Action<bool> showMessageError = null!;

    /// <inheritdoc cref="showMessageError"/>
    public Action<bool> showEmailError = null!;

    public Action<IReadOnlyList<string>> showAttachments = null!;

    /// <summary>Tells the player the text of a key.</summary>
    public Action<string> showFeedback = null!;

    private bool HasMessage => !string.IsNullOrWhiteSpace(message.Text);

    private bool HasEmail => IsAddress(email.Text.Trim());

    public void SubmitNewRequest()
    {
        InitCreateRequestPanel();
        ui.Open(Object.Get<CanvasGroup>()!);
        message.Focus();
    }

    /// <summary>Sends what the player has written, if nothing is wrong with it.</summary>
    public void Send()
    {
        showMessageError(!HasMessage);
        showEmailError(!HasEmail);
        if (HasMessage && HasEmail)
        {
            // The form may close before the answer comes.
            ui.StartRoutine(Send(CreateRequestWrapperObject(userName.Text.Trim(), email.Text.Trim(), message.Text)));
        }
    }

    /// <summary>Lets the player choose a picture; each goes along once.</summary>
    public void Attach() => Device.Current.Screen.Show(new PicturePicker(picture =>
    {
        Detach(picture);
        attachments.Add(picture);
        showAttachments(attachments);
    }));

    public void Detach(string picture)
    {
        attachments.Remove(picture);
        showAttachments(attachments);
    }

    /// <summary>What is wrong with a field goes as soon as it is right.</summary>
    protected override void OnCreated()
    {
        message.Changed = _ => HideError(showMessageError, HasMessage);
        email.Changed = _ => HideError(showEmailError, HasEmail);

        static void HideError(Action<bool> showError, bool isRight)
        {
            if (isRight)
            {
                showError(false);
            }
        }
    }

    /// <summary>Gets the form ready for the next message.</summary>
    protected virtual void InitCreateRequestPanel()
    {
        send.Interactable = true;
        message.Text = "";
        showMessageError(false);
        showEmailError(false);
        attachments.Clear();
        showAttachments(attachments);
    }

    protected abstract RequestWrapper CreateRequestWrapperObject(string userName, string email, string message);

    private static bool IsAddress(string text) =>
        MailAddress.TryCreate(text, out var address) && address.Address == text && address.Host.Contains('.');

    private IEnumerator<Wait?> Send(RequestWrapper wrapper)
    {
        send.Interactable = false;
        var sent = message.Text;
        var answer = SupportService.Instance.CreateRequest(wrapper with { attachments = [.. attachments] });
        yield return Wait.For(answer);
        send.Interactable = true;
        switch (answer.Result)
        {
            case SupportOutcome.Sent:
                if (message.Text == sent)
                {
                    ui.Leave(Object.Get<CanvasGroup>()!);
                }
                showFeedback("ma_support_sent");
                break;
            case SupportOutcome.Invalid:
                showEmailError(true);
                break;
            case SupportOutcome.Offline:
                showFeedback("ma_support_error_offline");
                break;
        }
    }
}
