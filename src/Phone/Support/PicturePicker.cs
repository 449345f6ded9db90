using Engine;
using Kit;

namespace Phone;

/// <summary>Lets the player choose one of the phone's pictures. They ship with the app: no file of this computer is ever
/// shown or sent.</summary>
public sealed class PicturePicker(Action<string> choose) : PhoneSheet
{
    private const int InRow = 3;

    /// <summary>Their paths among the assets.</summary>
    public static IReadOnlyList<string> Pictures { get; } =
    [
        "faces/cats/calico.svg", "faces/flowers/hibiscus.svg", "faces/china/teapot.svg",
        "faces/sea/crab.svg", "faces/birds/owl.svg", "faces/food/strawberry.svg",
    ];

    public void Choose(string picture)
    {
        Close();
        choose(picture);
    }

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        const float size = 200;
        const float pitch = 290;
        var panel = PhonePanel.AddSheet(display, safeArea);
        panel.AddHeading(Words.Get("ma_support_attach"));
        foreach (var row in Pictures.Chunk(InRow))
        {
            var line = panel.Rows.AddRoom(size);
            foreach (var (place, picture) in row.Index())
            {
                var image = line.AddPicture(picture, Anchor.Center, (place - (InRow - 1) / 2f) * pitch, 0, size);
                image.CatchesHits = true;
                image.Object.Add<Button>().Clicked = () => Choose(picture);
            }
        }
        panel.Rows.AddButton(Wording.Of("hv_button_cancel"), Close);
    }
}
