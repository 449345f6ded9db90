using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>A row of the studio's other games. It shows its end first and runs back to its start.</summary>
public sealed class UiMoreGamesIconsPanel : UiAppIconsPanel
{
    /// <summary>So many fit into the row, when there are more.</summary>
    private const float IconsInView = 4.5f;

    private const string LocationName = "MoreGamesPanelIcons";

    public ScrollView scrollView = null!;

    /// <summary>What a tap on a game does that the player does not have.</summary>
    public ClickOperationType defaultOperationType = ClickOperationType.ExternalStore;

    /// <summary>Opens the row as soon as the games are known.</summary>
    public void Open()
    {
        if (!IsOpen)
        {
            IsOpen = true;
            StartRoutine(OpenWhenReady());
        }
    }

    /// <summary>It closes with the screen on which it lies.</summary>
    protected override void OnDisabled()
    {
        IsOpen = false;
        content.SetActive(false);
    }

    private protected override void OpenStore(GameEntry app)
    {
        switch (defaultOperationType)
        {
            case ClickOperationType.ExternalStore:
                Report(openStore: true);
                break;
            case ClickOperationType.MiniStore:
                Game.Scenes.Find<UiMiniStoreIconsPanel>()?.Open(LocationName);
                Report(openStore: false);
                break;
        }

        void Report(bool openStore) => Analytics.CrossPromotionResourceClick(
            app.Id, app.TrackId, CrossPromoMediaTypes.MoreGamesPanelIcons, openStore);
    }

    private IEnumerator<Wait?> OpenWhenReady()
    {
        while (CrossPromo.Instance is not { Ready: true })
        {
            yield return null;
        }
        Fill();
        if (Buttons.Count == 0)
        {
            yield break;
        }
        SetButtonsSize();
        Show(Buttons.Reverse());
        foreach (var app in Buttons.Select(button => button.AppData))
        {
            Analytics.CrossPromotionResourceImpression(
                app.Id, app.TrackId, CrossPromoMediaTypes.MoreGamesPanelIcons);
        }
        yield return Wait.For(ScrollBack());
    }

    private void SetButtonsSize()
    {
        const float widthForHeight = 1.1f;
        var view = scrollView.Object.Rect!;
        var width = Buttons.Count > IconsInView
            ? view.Width / IconsInView
            : MathF.Min(widthForHeight * view.Height, view.Width / Buttons.Count);
        foreach (var button in Buttons)
        {
            button.Object.Rect!.SizeDelta = button.Object.Rect.SizeDelta with { X = width };
        }
    }

    /// <summary>Waits while the player holds the row.</summary>
    private IEnumerator<Wait?> ScrollBack()
    {
        var length = DelayBetweenIcons * Buttons.Count;
        for (var elapsed = -DelayOpen; elapsed < length;)
        {
            yield return Wait.EndOfFrame;
            if (elapsed < 0 || Game.Input.Touches.Count == 0)
            {
                elapsed += Game.Time.UnscaledDelta;
                scrollView.NormalizedPosition = new Vector2(1 - Math.Clamp(elapsed / length, 0, 1), 0);
            }
        }
    }
}

public enum ClickOperationType
{
    /// <summary>Shows the game in the phone's store.</summary>
    ExternalStore = 1,

    /// <summary>Nothing: only a game that is there can run.</summary>
    RunApp = 2,

    /// <summary>Shows all of the studio's games on their own card.</summary>
    MiniStore = 3,
}
