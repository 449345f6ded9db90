using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>What a player sees first: the title, while the library starts and the game loads behind it.</summary>
public sealed class StartScene : Scene
{
    private static readonly Vector2 UsualDisplay = new(1080, 1920);

    /// <summary>How much larger the scenery must be to fill a display that is taller than usual.</summary>
    private static float TallScale =>
        UsualDisplay.X / UsualDisplay.Y * Game.Current.Display.Height / Game.Current.Display.Width;

    public override void Build()
    {
        // The title leaves time to read what the game begins with, and to tell what is wrong there.
        ReadAhead<MainJourney>().FireAndForget(exception => Debug.LogException(exception));
        ReadAhead<MonthlyJourney>().FireAndForget(exception => Debug.LogException(exception));

        new SceneObject("Ostrel").Add<OstrelInitializer>();
        var camera = new SceneObject("Camera").Add<Camera>();
        var scenery = AddScenery();
        var title = AddCanvas("Title");
        var consent = ConsentTemplates.Build();

        new SceneObject("Terms").Add(new TermsPanel
        {
            iPhoneBoard = AddBoard(scenery, 1),
            iPhoneImage = AddTitle(1),
            iPhoneXBoard = AddBoard(scenery, TallScale),
            iPhoneXImage = AddTitle(TallScale),
            iPadBoard = AddBoard(scenery, 1),
            iPadImage = AddTitle(1),
            termsSceneCamera = camera,
            titleScreens = [scenery, title],
            consentPanelView = consent,
            consentPanelCanvasGroup = consent.Object.Add<CanvasGroup>(),
        });

        // It only moves with the scenery: it is as wide as the display already.
        Image AddTitle(float sceneryScale)
        {
            const float height = 305;
            var image = AddPart(title, "logo", height * sceneryScale, Look.Part("logo").body);
            image.Color = Color.White.WithAlpha(0);
            return image;
        }
    }

    /// <summary>The scenery alone, as large as this display wants it.</summary>
    internal static void BuildScenery() => AddBoard(AddScenery(), MathF.Max(1, TallScale));

    private static async Task ReadAhead<T>() where T : class
    {
        await Game.Current.Assets.ReadAhead<T>();
        Game.Current.Assets.Get<T>();
    }

    private static Canvas AddScenery()
    {
        var scenery = AddCanvas("Scenery");
        scenery.IsBackdrop = true;
        return scenery;
    }

    private static SceneObject AddBoard(Canvas scenery, float scale) =>
        AddPart(scenery, "title-board", 0, Look.Part("title-board").body * scale).Object;

    private static Canvas AddCanvas(string name) =>
        new SceneObject(name).Add<Canvas>(canvas => canvas.ReferenceSize = UsualDisplay);

    private static Image AddPart(Canvas canvas, string part, float y, Vector2 size) =>
        canvas.Rect.AddPart(part, Anchor.Center, 0, y, size.X, size.Y);
}
