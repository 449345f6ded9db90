/*
 * Shows, hides and places the card, handing the client pixel coordinates of its top left corner.
 * The base class tracks visibility and reports whether it changed; only a real change to hidden
 * can ask for another load here. There is no refresh timer, so the age of the last load is checked
 * at that moment.
 */
using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>The card beside a panel. It loads its next advertisement when it is hidden, so that it never changes before
/// the player's eyes.</summary>
public sealed class MrecUnit : ABannerUnit<IMrecAdClient>, IMrecUnit
{
    private static readonly Vector2 SizeInDp = new(300, 250);

    private MrecUnit(CtorData data) : base(nameof(MrecUnit), data, hasRefreshTimer: false)
    {
    }

    public override AdvertisementType AdType => AdvertisementType.MediumRect;

    protected override int ImpressionCount => EventManager.Instance.ImpressionMrec;

    public static IMrecUnit Create(CtorData data) => new MrecUnit(data);

    public override bool SetVisibility(bool setToVisible)
    {
        if (!base.SetVisibility(setToVisible))
        {
            return false;
        }
        // A load under way is not doubled. With a refresh time of 30, a card loaded 40 seconds ago
        // is replaced and one loaded 20 seconds ago stays; if none has loaded, the age is infinite
        // and a load begins.
        if (!setToVisible && AdTimersHandler.LoadingState != LoadingState.Requested
            && AdTimersHandler.GetSecondsSince(LoadingState.Loaded) > RefreshTimeInSeconds)
        {
            RequestAd();
        }
        return true;
    }

    public void SetPosition(int x, int y, bool shouldTransposePivotOnTopLeft)
    {
        var (halfWidth, halfHeight) = shouldTransposePivotOnTopLeft
            ? (AdSizeInPixels.X / 2, AdSizeInPixels.Y / 2)
            : (0, 0);
        Tell(client => client.SetPosition(x - (int)halfWidth, (int)(y - halfHeight)));
    }

    public void SetPositionBasedOnPercentage(float x, float y)
    {
        // Uses the fixed size, so it needs no loaded advertisement. On a display 1080 wide at 2
        // pixels per dp, 480 remain beside the card, and 0.5 puts its left edge at 240, the
        // centre.
        var room = new Vector2(Game.Current.Display.Width, Game.Current.Display.Height)
            - SizeInDp * Native.ConvertDpToPixels(1);
        Tell(client => client.SetPosition((int)MathF.Round(room.X * x), (int)MathF.Round(room.Y * y)));
    }

    /// <inheritdoc cref="SetPositionBasedOnPercentage"/>
    public bool ShowMediumRectWithPercentageOfScreen(float horizontalPercentage, float verticalPercentage)
    {
        SetVisibility(true);
        SetPositionBasedOnPercentage(horizontalPercentage, verticalPercentage);
        return true;
    }

    protected override void EmitShowImpression() => EventManager.Instance.EmitImpressionMrec();

    protected override void HandleOnAdOpening() => EventManager.Instance.EmitClickMrec();
}
