/*
 * Runs the tracking question through one provider and turns the outcome into an AttStatus. Where
 * the provider does not ask, TryShowPopup ends at once with Disabled. Otherwise it either shows
 * the popup and waits for OnPopupClosed, or calls OnPopupClosed itself with the answer the
 * provider already has.
 */
using Engine;

namespace Ostrel;

public sealed class AttManager : IAttManager
{
    private static readonly AppValue<IAttManager> Running =
        new(() => new AttManager(AttProviderFactory.CreateIAttProvider()));

    private readonly IAttProvider _attProvider;

    public AttManager(IAttProvider provider)
    {
        _attProvider = provider;
        provider.Initialize();
    }

    public static IAttManager Instance => Running.Value;

    /// <summary>
    /// Starts as Disabled, the first value of the enum, so before TryShowPopup it looks the same as
    /// on a platform that does not ask.
    /// </summary>
    public AttStatus CurrentAttStatus { get; private set; }

    public string ProviderClass => _attProvider.GetType().Name;

    public string ProviderVersion => _attProvider.Version;

    public bool IsAttAnswered => _attProvider.IsAttAnswered;

    public event Action? OnAttShown;

    public event Action<AttStatus>? OnAttStatusChanged;

    public void TryShowPopup()
    {
        if (!_attProvider.DoesHandleAtt)
        {
            ChangeStatus(AttStatus.Disabled);
            return;
        }
        // Subscribed before the popup is shown, so that even an immediate answer is heard.
        _attProvider.OnAttPopupClosed += OnPopupClosed;
        if (_attProvider.ShowAttPopup())
        {
            Game.Current.Log.Guard(OnAttShown);
        }
        else
        {
            OnPopupClosed(_attProvider.IsAttAccepted);
        }
    }

    private void OnPopupClosed(bool isAccepted)
    {
        // Each TryShowPopup subscribes anew; a handler left behind would report the next answer
        // twice.
        _attProvider.OnAttPopupClosed -= OnPopupClosed;
        ChangeStatus(isAccepted ? AttStatus.Accepted : AttStatus.Declined);
    }

    private void ChangeStatus(AttStatus status)
    {
        // Set first, so listeners that read CurrentAttStatus see the new value.
        CurrentAttStatus = status;
        Game.Current.Log.Guard(OnAttStatusChanged, status);
    }
}
