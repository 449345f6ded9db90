using System.Numerics;
using Engine;

namespace Kit;

/// <summary>The gallery's pages of screen parts.</summary>
internal static class GalleryPages
{
    public static void Buttons(UiRect page)
    {
        var taps = 0;
        var count = page.AddLabel("0", Style.OnBackdrop, Anchor.Top, 0, -70, 300, 70, "Taps");
        var sound = page.Object.Add<AudioSource>(source => source.Clip = new AudioClip("sounds/button.wav"));
        var y = -180f;
        foreach (var kind in new[] { "primary", "secondary", "jade", "quiet-light" })
        {
            page.AddButton(kind, "ma_pause_resume", "play", Anchor.Top, 0, y, 720).Clicked = Count;
            y -= 165;
        }
        page.AddButton("secondary", "ma_pause_settings", "settings", Anchor.Top, 0, y, 720).Interactable = false;
        y -= 220;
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
            count.Object.PunchScale(new Vector3(Motion.CountRiseScale - 1), 2 * Motion.CountRise, swings: 1);
        }
    }

    public static void Controls(UiRect page)
    {
        var card = page.AddPanel("ma_pause_settings", Anchor.Top, 0, -680, 920, 1080, "ribbon-indigo");
        card.AddToggle(Anchor.Top, -250, -210).SetSilently(true);
        card.AddToggle(Anchor.Top, 0, -210);
        card.AddCheckbox(Anchor.Top, 250, -210);
        var bar = card.AddProgressBar(Anchor.Top, 0, -360, 740, marks: 5);
        card.AddSlider(Anchor.Top, 0, -470, 700).Changed = share => bar.FillAmount = share;
        bar.FillAmount = 0;
        page.AddSpinner(Anchor.Top, 0, -1460);
        card.AddTextField("Write something", Anchor.Top, 0, -850, 740);
        card.AddDropDown(Anchor.Top, 0, -970, 740).Fill(["Sparrow", "Heron", "Kingfisher"]);
        var petals = page.AddParticles(Celebration.Burst(Celebration.Coloured), Anchor.Top, 0, -830);
        for (var i = 0; i < 3; i++)
        {
            var star = card.AddPart(i < 2 ? "star-full" : "star-empty", Anchor.Top, (i - 1) * 200, -690);
            star.Object.ScaleTo(1, Motion.Star).From(Vector3.Zero).With(Ease.OutBack).After(0.4f * i).WhenDone(petals.Play);
        }
    }

    /// <summary>Every kind of row.</summary>
    public static void Rows(Column page)
    {
        page.AddHeading("Rows of every kind");
        page.AddText("A text goes on in the next line when it is longer than the page is wide, as this one is.");
        var toggle = page.AddToggle("A toggle");
        page.AddToggle("One that shows what another one says", isOn: () => toggle.IsOn);
        var slider = page.AddSlider("A slider");
        page.AddText(() => $"The slider stands at {slider.Value:P0}");
        page.AddButton("A button", () => toggle.IsOn = !toggle.IsOn);
        page.AddButtons(("Two buttons", () => slider.Value = 0), ("share a row", () => slider.Value = 1));
        page.AddDropDown(["Sparrow", "Heron", "Kingfisher"]);
        page.AddTextField("Write something");
    }

    /// <summary>Every drawn part of the kit with its name.</summary>
    public static void Parts(UiRect page)
    {
        var view = page.AddPart("well-dark", Anchor.Top, 0, -850, 1020, 1640).Rect;
        var window = UiRect.Create("Window", view.Object).Stretch(20, 20, 50, 20);
        window.Object.Add<Viewport>();
        var list = window.Add("List", Anchor.Top, 0, 0, 0, 0);
        list.Pivot = Anchor.Top;
        list.Object.Add<GridLayout>(grid =>
        {
            grid.CellSize = new Vector2(310, 290);
            grid.Columns = 3;
        });
        list.Object.Add<ContentFitter>(fitter => fitter.FitsWidth = fitter.FitsHeight = true);
        foreach (var name in Game.Current.Assets.Get<KitData>().parts.Keys.Where(name => !name.StartsWith("theme-")))
        {
            var cell = UiRect.Create(name, list.Object);
            var size = Look.Part(name).body;
            var scale = MathF.Min(1, MathF.Min(260 / size.X, 190 / size.Y));
            cell.AddPart(name, Anchor.Center, 0, 30, size.X * scale, size.Y * scale, scale);
            cell.AddLabel(name, Style.OnBackdrop with { Size = 32, ShrinkTo = 0.6f }, Anchor.Bottom, 0, 20, 290, 40);
        }

        var track = view.AddPart("well-dark", Anchor.Right, -28, 0, 24, 1580, cornerScale: 0.25f, name: "Scrollbar");
        track.CatchesHits = true;
        var handle = track.Rect.AddPart("row", Anchor.Center, 0, 0, cornerScale: 0.25f).Rect;
        handle.SizeDelta = Vector2.Zero;
        var bar = track.Object.Add<Scrollbar>(bar => bar.Handle = handle);
        window.Object.Add<ScrollView>(scroll =>
        {
            scroll.Content = list;
            scroll.VerticalBar = bar;
        });
    }

    /// <summary>The backdrops of all themes, by day and in the light of odd years.</summary>
    public static void Themes(UiRect page)
    {
        const float scale = 0.15f;
        var (x, y) = (0, 0);
        foreach (var theme in Game.Current.Assets.Get<KitData>().themes.Keys.Order())
        {
            var place = page.Add(theme, Anchor.TopLeft, 95 + 178 * x, -190 - 315 * y, 1080, 1920);
            place.Object.LocalScale = new Vector3(scale);
            place.Object.Add<BackdropImage>().Show(theme);
            (x, y) = x < 5 ? (x + 1, y) : (0, y + 1);
        }
    }

    public static void Scripts(UiRect page)
    {
        var card = page.AddPart("panel-plain", Anchor.Top, 0, -800, 1000, 1420).Rect;
        (string Language, string Text)[] texts =
        [
            ("Latin", "Three tiles, <b>one</b> <color=#dd5a24>match</color>!"),
            ("Greek", "Τρία πλακίδια, ένα ταίριασμα"),
            ("Cyrillic", "Три плитки, одно совпадение"),
            ("Chinese", "三张牌，一次消除"),
            ("Japanese", "牌を三つそろえよう"),
            ("Korean", "타일 세 개를 맞춰 보세요"),
            ("Thai", "จับคู่กระเบื้องสามแผ่น"),
            ("Arabic", "طابق ثلاث قطع 3"),
            ("Hindi", "तीन टाइलें मिलाएँ"),
        ];
        for (var i = 0; i < texts.Length; i++)
        {
            var y = -110 - 145 * i;
            card.AddLabel(texts[i].Language, Style.Caption, Anchor.Top, -290, y, 300, 60);
            card.AddLabel(
                texts[i].Text, Style.Body with { Alignment = TextAlignment.Left }, Anchor.Top, 130, y, 620, 120);
        }
    }
}
