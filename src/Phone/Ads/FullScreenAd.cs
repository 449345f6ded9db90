using Engine;

namespace Phone;

/// <summary>Stands for an advertisement that fills the display. A player who closes one with a reward before its time
/// is over forgoes the reward.</summary>
public sealed class FullScreenAd(bool isRewarded, Action<AdEvent> tell) : PhoneSheet
{
    private const double Length = 5;
    private const int FramesToCover = 5;

    private readonly double end = Game.Current.Time.RealNow + Length;
    private bool isClosed;

    public bool IsRewarded => isRewarded;

    /// <summary>Real seconds until the end, never less than 0.</summary>
    public double SecondsLeft => Math.Max(0, end - Game.Current.Time.RealNow);

    /// <summary>How far it has come, 0 to 1.</summary>
    public float Progress => (float)(1 - SecondsLeft / Length);

    /// <summary>Whether the player is asked if the reward may be lost. The video goes on meanwhile.</summary>
    public bool IsAsking { get => field && LosesReward; private set; }

    private bool LosesReward => isRewarded && SecondsLeft > 0;

    /// <summary>Asks before a reward is lost; back from the question is on with the video.</summary>
    public override void GoBack()
    {
        if (LosesReward)
        {
            IsAsking = !IsAsking;
        }
        else
        {
            Close();
        }
    }

    /// <summary>Opens it over the app, which loses focus a moment later and gets it back at the end.</summary>
    public void Open()
    {
        Device.Current.Screen.Show(this);
        Tell(AdEvent.Opened);
        Tell(AdEvent.Impression);
        Tell(AdEvent.Paid);
        CoverApp(FramesToCover);
    }

    /// <summary>The player taps it, which opens nothing.</summary>
    public void Click() => Tell(AdEvent.Clicked);

    public override void Close()
    {
        if (isClosed)
        {
            return;
        }
        isClosed = true;
        base.Close();
        CoverApp(1);
        if (isRewarded && SecondsLeft == 0)
        {
            Tell(AdEvent.RewardEarned);
        }
        Tell(AdEvent.Closed);
    }

    /// <summary>For when the player closes the app: what is over closes first, as its X would do it, and the app has a few
    /// frames to take down what the player has earned.</summary>
    public static void CloseBeforeApp()
    {
        const int frames = 30;
        if (Device.Current.Screen.Top is not FullScreenAd { SecondsLeft: 0 } ad)
        {
            return;
        }
        ad.Close();
        for (var i = 0; i < frames; i++)
        {
            Game.Current.Step(1 / 60.0);
        }
    }

    internal override void Draw(UiRect display, UiRect safeArea) =>
        display.Object.Add(new FullScreenAdView { Ad = this, Room = safeArea });

    private void Tell(AdEvent what) => Device.Current.Thread.Post(() => tell(what));

    /// <summary>After so many frames, the app is covered if such an advertisement is open then.</summary>
    private static void CoverApp(int frames) => Game.Current.Post(() =>
    {
        if (frames > 1)
        {
            CoverApp(frames - 1);
        }
        else
        {
            Game.Current.SetCovered(Device.Current.Screen.Shows<FullScreenAd>());
        }
    });
}
