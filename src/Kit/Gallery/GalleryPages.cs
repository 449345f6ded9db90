/*
 * Fills the gallery's pages with widgets to look at and try. GalleryScene hands each method an
 * empty rect or column, and the method adds its widgets and ties some of them together through
 * local variables, so nothing is kept once the page is gone. Controls calls Rows for its card, so
 * a row added there shows on both pages. Parts and Themes list what KitData holds and need no
 * change when an entry is added.
 */
using System.Numerics;
using Engine;

namespace Kit;

/// <summary>The gallery's pages of screen parts.</summary>
internal static class GalleryPages
{
    public static void Buttons(UiRect page)
    {
        // Lives in the closure of Count, so the number starts at zero whenever the page is built.
        var taps = 0;
        var count = page.AddLabel("0", Style.OnBackdrop, Anchor.Top, 0, -70, 300, 70, "Taps");
        var sound = page.Object.Add<AudioSource>(source => source.Clip = new AudioClip("sounds/button.wav"));
        var y = -180f;
        foreach (var kind in new[] { "primary", "secondary", "jade", "quiet-light" })
        {
            // The four kinds stand at -180, -345, -510 and -675, which leaves -840 for the
            // disabled button below.
            page.AddButton(kind, "ma_pause_resume", "play", Anchor.Top, 0, y, 720).Clicked = Count;
            y -= 165;
        }
        page.AddButton("secondary", "ma_pause_settings", "settings", Anchor.Top, 0, y, 720).Interactable = false;
        y -= 220;
        // Four buttons at steps of 252 span 756, so starting at half of that, -378, centres the
        // row.
        var x = -378f;
        foreach (var (part, icon) in new[]
        {
            ("hud-undo", "undo"), ("hud-hint", "hint"), ("hud-shuffle", "shuffle"), ("hud-store", "shop"),
        })
        {
            var button = page.AddRoundButton(part, icon, Anchor.Top, x, y);
            button.Clicked = Count;
            button.Object.Rect!.AddCountBadge(Anchor.BottomRight, -20, 15).Text = "3";
            x += 252;
        }
        page.AddCloseButton(Anchor.Top, 0, y - 200).Clicked = Count;

        void Count()
        {
            sound.Play();
            count.Text = $"{++taps}";
            // The punch takes what is added to the scale, hence the 1 taken off: a rise to 1.2 is
            // a punch of 0.2. Its time is doubled for the way up and back.
            count.Object.PunchScale(new Vector3(Motion.CountRiseScale - 1), 2 * Motion.CountRise, swings: 1);
        }
    }

    /// <summary>Every kind of row.</summary>
    public static void Rows(Column page)
    {
        page.AddHeading("Rows of every kind");
        page.AddText("A text goes on in the next line when it is longer than the page is wide, as this one is.");
        // Kept because the rows below read and change it: the button flips it, and the second
        // toggle follows through its function.
        var toggle = page.AddToggle("A toggle");
        page.AddToggle("One that shows what another one says", isOn: () => toggle.IsOn);
        var slider = page.AddSlider("A slider");
        // P0 writes the share as a whole percentage, so 0.5 reads as 50. The two buttons below set
        // the ends, 0 and 1.
        page.AddFact("The slider stands at", () => $"{slider.Value:P0}");
        page.AddButton("A button", () => toggle.IsOn = !toggle.IsOn);
        page.AddButtons(("Two buttons", () => slider.Value = 0), ("share a row", () => slider.Value = 1));
        page.AddDropDown(["Sparrow", "Heron", "Kingfisher"]);
        page.AddTextField("Write something");
        page.AddTextArea("Write as much as you like", height: 300);
    }

    /// <summary>The same rows on a card, and what else players see.</summary>
    public static void Controls(Column page)
    {
        var card = page.AddPlate("panel-plain", ColumnLook.Form);
        Rows(card);
        var bar = card.AddRoom(52).AddProgressBar(Anchor.Center, 0, 0, 888, marks: 5);
        // Starts empty; after that only the slider's callback fills it.
        bar.FillAmount = 0;
        card.AddSlider("How full it is", share => bar.FillAmount = share);
        var others = page.AddRoom(190);
        others.AddCheckbox(Anchor.Left, 80, 0);
        others.AddSpinner(Anchor.Right, -80, 0);
        var petals = others.AddParticles(Celebration.Burst(Celebration.Coloured), Anchor.Center, 0, 0);
        for (var i = 0; i < 3; i++)
        {
            // The stars stand at -200, 0 and 200, the first two full and the last empty. They
            // start 0.4 seconds apart, and each sets off the same petals when it has grown.
            var star = others.AddPart(i < 2 ? "star-full" : "star-empty", Anchor.Center, (i - 1) * 200, 0);
            star.Object.ScaleTo(1, Motion.Star).From(Vector3.Zero).With(Ease.OutBack).After(0.4f * i).WhenDone(petals.Play);
        }
    }

    /// <summary>Every drawn part of the kit with its name.</summary>
    public static void Parts(Column page)
    {
        const int inRow = 3;
        // Leaves out the pictures of themes, which the page of themes shows as part of whole
        // backdrops.
        var names = Game.Current.Assets.Get<KitData>().parts.Keys.Where(name => !name.StartsWith("theme-"));
        foreach (var row in names.Chunk(inRow))
        {
            var line = page.AddRoom(290);
            foreach (var (place, name) in row.Index())
            {
                // Places 0, 1 and 2 lie at -320, 0 and 320. A last row with fewer parts fills from
                // the left.
                var cell = line.Add(name, Anchor.Center, (place - 1) * 320, 0, 310, 290);
                var size = Look.Part(name).body;
                // Fits the part into 260 by 190 without ever enlarging it. A body of 520 by 190
                // gives min(1, 0.5, 1) = 0.5 and is drawn at 260 by 95.
                var scale = MathF.Min(1, MathF.Min(260 / size.X, 190 / size.Y));
                cell.AddPart(name, Anchor.Center, 0, 30, size.X * scale, size.Y * scale, scale);
                cell.AddLabel(name, Style.OnBackdrop with { Size = 32, ShrinkTo = 0.6f }, Anchor.Bottom, 0, 20, 290, 40);
            }
        }
    }

    /// <summary>The backdrops of all themes, by day and in the light of odd years.</summary>
    public static void Themes(UiRect page)
    {
        const float scale = 0.15f;
        var (x, y) = (0, 0);
        // The evening looks are here too, because KitData adds them to the themes under names of
        // their own when it is loaded.
        foreach (var theme in Game.Current.Assets.Get<KitData>().themes.Keys.Order())
        {
            // Each backdrop is laid out at full size and then scaled, so it looks as it does on a
            // display. At 0.15 it measures 162 by 288, and steps of 178 and 315 leave narrow gaps
            // between six in a row.
            var place = page.Add(theme, Anchor.TopLeft, 95 + 178 * x, -190 - 315 * y, 1080, 1920);
            place.Object.LocalScale = new Vector3(scale);
            place.Object.Add<BackdropImage>().Show(theme);
            (x, y) = x < 5 ? (x + 1, y) : (0, y + 1);
        }
    }

    /// <summary>
    /// Each line tries something else in the text engine: tags in the first, then several
    /// alphabets, Chinese, Japanese and Korean signs, Thai without spaces between words, Arabic
    /// from right to left with a digit in it, and the joined letters of Devanagari.
    /// </summary>
    public static void Scripts(Column page)
    {
        var card = page.AddPlate("panel-plain", ColumnLook.Form);
        card.AddText("Three tiles, <b>one</b> <color=#dd5a24>match</color>!");
        card.AddText("Τρία πλακίδια, ένα ταίριασμα");
        card.AddText("Три плитки, одно совпадение");
        card.AddText("三张牌，一次消除");
        card.AddText("牌を三つそろえよう");
        card.AddText("타일 세 개를 맞춰 보세요");
        card.AddText("จับคู่กระเบื้องสามแผ่น");
        card.AddText("طابق ثلاث قطع 3");
        card.AddText("तीन टाइलें मिलाएँ");
    }
}
