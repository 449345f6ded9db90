using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>The points of one match, with a badge when it continues a combo. It goes back to its pool by itself.
/// </summary>
public sealed class PointsPopup : Component
{
    private const float RiseHeight = 50;
    private const int FirstBadge = 2;

    public Image comboImage = null!;
    public Label pointsTMP = null!;

    /// <summary>The badges of the second match of a combo and the following ones; the last one stays for all others.
    /// </summary>
    public IReadOnlyList<Sprite> comboImages = [];

    private CanvasGroup _canvasGroup = null!;
    private float _animDuration;
    private float _timeToStayOn;
    private Vector3 _startPos;
    private Tween? _sequence;

    /// <param name="noOfCombos">Which match of the combo this is, from 1.</param>
    /// <param name="text">The points.</param>
    /// <param name="spawnPos">A point of the display.</param>
    public void SetTextAndShow(int noOfCombos, string text, Vector2 spawnPos)
    {
        comboImage.Object.SetActive(noOfCombos >= FirstBadge);
        if (noOfCombos >= FirstBadge)
        {
            comboImage.Sprite = comboImages[Math.Min(noOfCombos - FirstBadge, comboImages.Count - 1)];
        }
        pointsTMP.Text = text;
        Object.Position = new Vector3(spawnPos, 0);
        // Taken at once: a second match of the same frame needs a popup of its own.
        Object.SetActive(true);
        _sequence?.Kill();
        var rise = Object.MoveYTo(spawnPos.Y + RiseHeight, 2 * _animDuration + _timeToStayOn);
        _sequence = Game.Tweens.Sequence()
            .Insert(0, _canvasGroup.FadeTo(1, _animDuration))
            .Insert(0, Object.ScaleTo(1, _animDuration).From(new Vector3(2)))
            .Insert(_animDuration, _canvasGroup.FadeTo(0, _animDuration).After(_timeToStayOn))
            .Insert(_animDuration / 2, rise)
            .InRealTime()
            .WhenDone(ReturnToPool);
    }

    /// <summary>Makes room for the points of the next match.</summary>
    public void GiveWay()
    {
        if (_sequence is { IsActive: true })
        {
            _sequence.Kill();
            _sequence = _canvasGroup.FadeTo(0, _animDuration / 2).InRealTime().WhenDone(ReturnToPool);
        }
    }

    protected override void OnCreated()
    {
        _canvasGroup = Object.Get<CanvasGroup>()!;
        _canvasGroup.Alpha = 0;
        _startPos = Object.Position;
        _animDuration = AnimationTimings.Get.fadeInPopupDuration;
        _timeToStayOn = AnimationTimings.Get.timeToStayOn;
    }

    private void ReturnToPool()
    {
        Object.SetActive(false);
        Object.Position = _startPos;
    }
}
