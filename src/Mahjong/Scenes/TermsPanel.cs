using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>The gate between the title and the game: asks new players for their consent, starts the library and opens
/// the game as soon as the library lets it.</summary>
public sealed class TermsPanel : Component
{
    /// <summary>Displays up to this width for a height of 1 count as tall.</summary>
    private const float TallAspect = 0.56f;

    private const float SecondsBeforeTitle = 0.5f;
    private const float FadeSeconds = 0.5f;
    private const float TitleSeconds = 1;

    public SceneObject iPhoneBoard = null!;
    public Image iPhoneImage = null!;
    public SceneObject iPhoneXBoard = null!;
    public Image iPhoneXImage = null!;
    public SceneObject iPadBoard = null!;
    public Image iPadImage = null!;
    public Camera termsSceneCamera = null!;
    public ConsentPanelView consentPanelView = null!;
    public CanvasGroup consentPanelCanvasGroup = null!;

    /// <summary>What the game fades in from.</summary>
    public IReadOnlyList<Canvas> titleScreens = [];

    /// <summary>Advertising is ready before the game is.</summary>
    private readonly AdVisibilityBan titleBan = new("title");

    private Image title = null!;

    protected override void OnCreated()
    {
        AdVisibilityBanManager.AddBan(HVAdType.Banner, titleBan);
        consentPanelCanvasGroup.Alpha = 0;
        consentPanelCanvasGroup.BlocksHits = false;
        var isTablet = Native.IsTablet;
        var isTall = termsSceneCamera.Aspect <= TallAspect;
        iPadBoard.SetActive(isTablet);
        iPhoneBoard.SetActive(!isTablet && !isTall);
        iPhoneXBoard.SetActive(!isTablet && isTall);
        title = isTablet ? iPadImage : isTall ? iPhoneXImage : iPhoneImage;
        Game.Tweens.Sequence()
            .AppendWait(SecondsBeforeTitle)
            .Append(title.FadeTo(1, FadeSeconds))
            .AppendWait(TitleSeconds)
            .Append(CheckIfTermsAreAccepted)
            .For(this);
    }

    /// <summary>The game's own bans come within this frame: no banner shows between them.</summary>
    protected override void OnDestroyed() =>
        Game.Post(() => AdVisibilityBanManager.RemoveBan(HVAdType.Banner, titleBan));

    public void CheckIfTermsAreAccepted()
    {
        if (ConsentManager.Instance.AreTermsAccepted)
        {
            StartRoutine(OpenGame());
            return;
        }
        // Both carry the name of the game, each at a place of its own.
        Game.Tweens.Sequence()
            .Append(title.FadeTo(0, Motion.Fade))
            .Append(consentPanelCanvasGroup.FadeTo(1, Motion.Fade))
            .For(this);
        consentPanelCanvasGroup.BlocksHits = true;
        consentPanelView.OnContinueLoading += AcceptTerms;
    }

    public void AcceptTerms()
    {
        consentPanelView.OnContinueLoading -= AcceptTerms;
        // The view has closed itself, but the player still sees it go.
        consentPanelView.Object.SetActive(true);
        consentPanelCanvasGroup.BlocksHits = false;
        // The game's first frames may be long: they would halt the title half-way.
        Game.Tweens.Sequence()
            .Append(consentPanelCanvasGroup.FadeTo(0, Motion.Fade))
            .Append(title.FadeTo(1, Motion.Fade))
            .Append(() => StartRoutine(OpenGame()))
            .For(this);
    }

    private IEnumerator<Wait?> OpenGame()
    {
        var library = OstrelInitializer.Instance!;
        if (!library.Initialized)
        {
            library.CollectModules();
            library.Initialize();
        }
        yield return Wait.EndOfFrame;
        yield return Wait.Until(() => library.CanProceedToGameplay);
        foreach (var screen in titleScreens)
        {
            screen.Object.Add<FadingScreen>(
                title => title.isSceneReady = () => LevelManager.Get?.GetAllRemainingTilesView().Count > 0);
        }
        Game.Scenes.Load(new GameScene());
    }
}
