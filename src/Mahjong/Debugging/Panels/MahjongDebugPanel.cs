using System.Globalization;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>A small panel that hangs on a round button, which opens and closes it, and takes it along when it is
/// dragged.</summary>
public abstract class MahjongDebugPanel : Component
{
    private const float GrowSeconds = 0.1f;
    private const string ValueColor = "#43261b";

    private readonly AdVisibilityBan _ban = new("debug-panel");

    public Canvas canvas = null!;
    public DraggableButton openCloseButton = null!;

    /// <summary>Grows out of the button.</summary>
    public SceneObject content = null!;

    /// <summary>Whether it lies where the banner would.</summary>
    public bool coversBanner;

    private bool _isOpen;

    /// <summary>Whether the content needs no time to open.</summary>
    protected virtual bool OpensAtOnce => false;

    /// <summary>Shows how things are now.</summary>
    protected abstract void Refresh();

    /// <summary>A line in which the value stands out.</summary>
    protected static string Fill(string format, object? value) =>
        string.Format(CultureInfo.InvariantCulture, format, $"{value}".Color(ValueColor).Bold());

    /// <summary>Something has changed that only matters to who can see it.</summary>
    protected void RefreshIfOpen()
    {
        if (_isOpen)
        {
            Refresh();
        }
    }

    protected override void OnCreated()
    {
        openCloseButton.Setup(canvas);
        openCloseButton.SetOnClick(OpenOrClose);
        content.LocalScale = default;
        content.SetActive(false);
    }

    protected override void OnEnabled()
    {
        RefreshIfOpen();
        BanBanner(_isOpen);
    }

    protected override void OnDisabled() => BanBanner(false);

    protected override void OnLateFrame() => content.Position = openCloseButton.Object.Position;

    private void OpenOrClose()
    {
        _isOpen = !_isOpen;
        RefreshIfOpen();
        BanBanner(_isOpen);
        content.SetActive(true);
        Game.Tweens.Kill(content);
        content.ScaleTo(_isOpen ? 1 : 0, OpensAtOnce ? 0 : GrowSeconds).InRealTime()
            .WhenDone(() => content.SetActive(_isOpen));
    }

    private void BanBanner(bool isBanned)
    {
        if (isBanned && coversBanner)
        {
            AdVisibilityBanManager.AddBan(HVAdType.Banner, _ban);
        }
        else
        {
            AdVisibilityBanManager.RemoveBan(HVAdType.Banner, _ban);
        }
    }
}
