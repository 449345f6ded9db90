using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>What a player sees first: the title, while the library starts and the game loads behind it.</summary>
public sealed class StartScene : Scene
{
    private static readonly Vector2 UsualDisplay = new(1080, 1920);

    public override void Build()
    {
        // The title leaves time to read what the game begins with.
        Game.Current.Assets.ReadAhead<MainJourney>();
        Game.Current.Assets.ReadAhead<MonthlyJourney>();

        new SceneObject("Ostrel").Add<OstrelInitializer>();
        var camera = new SceneObject("Camera").Add<Camera>();
        var scenery = AddCanvas("Scenery");
        scenery.IsBackdrop = true;
        var title = AddCanvas("Title");
        var consent = AddCanvas("Consent");

        // The scenery fills tall displays too. The title only moves with it: it is as wide as the display already.
        var tallScale = UsualDisplay.X / UsualDisplay.Y / camera.Aspect;
        new SceneObject("Terms").Add(new TermsPanel
        {
            iPhoneBoard = AddBoard(1),
            iPhoneImage = AddTitle(1),
            iPhoneXBoard = AddBoard(tallScale),
            iPhoneXImage = AddTitle(tallScale),
            iPadBoard = AddBoard(1),
            iPadImage = AddTitle(1),
            termsSceneCamera = camera,
            consentPanelView = consent.Object.Add<ConsentPanelView>(),
            consentPanelCanvasGroup = consent.Object.Add<CanvasGroup>(),
        });

        SceneObject AddBoard(float scale) =>
            AddPart(scenery, "title-board", 0, Look.Part("title-board").body * scale).Object;

        Image AddTitle(float sceneryScale)
        {
            const float height = 305;
            var image = AddPart(title, "logo", height * sceneryScale, Look.Part("logo").body);
            image.Color = Color.White.WithAlpha(0);
            return image;
        }
    }

    private static Canvas AddCanvas(string name) =>
        new SceneObject(name).Add<Canvas>(canvas => canvas.ReferenceSize = UsualDisplay);

    private static Image AddPart(Canvas canvas, string part, float y, Vector2 size) =>
        canvas.Rect.AddPart(part, Anchor.Center, 0, y, size.X, size.Y);
}
