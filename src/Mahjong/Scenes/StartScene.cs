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
        var scenery = AddScenery();
        var title = AddCanvas("Title");
        var consent = ConsentTemplates.Build();

        // The scenery fills tall displays too. The title only moves with it: it is as wide as the display already.
        var tallScale = UsualDisplay.X / UsualDisplay.Y / camera.Aspect;
        new SceneObject("Terms").Add(new TermsPanel
        {
            iPhoneBoard = AddBoard(scenery, 1),
            iPhoneImage = AddTitle(1),
            iPhoneXBoard = AddBoard(scenery, tallScale),
            iPhoneXImage = AddTitle(tallScale),
            iPadBoard = AddBoard(scenery, 1),
            iPadImage = AddTitle(1),
            termsSceneCamera = camera,
            consentPanelView = consent,
            consentPanelCanvasGroup = consent.Object.Add<CanvasGroup>(),
        });

        Image AddTitle(float sceneryScale)
        {
            const float height = 305;
            var image = AddPart(title, "logo", height * sceneryScale, Look.Part("logo").body);
            image.Color = Color.White.WithAlpha(0);
            return image;
        }
    }

    internal static Canvas AddScenery()
    {
        var scenery = AddCanvas("Scenery");
        scenery.IsBackdrop = true;
        return scenery;
    }

    internal static SceneObject AddBoard(Canvas scenery, float scale) =>
        AddPart(scenery, "title-board", 0, Look.Part("title-board").body * scale).Object;

    private static Canvas AddCanvas(string name) =>
        new SceneObject(name).Add<Canvas>(canvas => canvas.ReferenceSize = UsualDisplay);

    private static Image AddPart(Canvas canvas, string part, float y, Vector2 size) =>
        canvas.Rect.AddPart(part, Anchor.Center, 0, y, size.X, size.Y);
}
