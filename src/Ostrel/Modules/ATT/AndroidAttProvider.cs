/*
 * Answers for a platform that shows no popup: DoesHandleAtt is false, so AttManager.TryShowPopup
 * reports Disabled and returns before it subscribes or asks for a popup.
 */
namespace Ostrel;

/// <summary>Android leaves this question to the consent form.</summary>
public sealed class AndroidAttProvider : IAttProvider
{
    public event Action<bool>? OnAttPopupClosed
    {
        add { }
        remove { }
    }

    public bool IsAttAnswered => true;

    public bool DoesHandleAtt => false;

    public bool IsAttAccepted => true;

    public string Version => nameof(AndroidAttProvider);

    public void Initialize() { }

    public bool ShowAttPopup() => false;
}
