/*
 * Checks how rich text is parsed, broken into lines, ordered, sized and painted by a label. Apart
 * from the parser test, each test builds a label in the set-up callback of a TestGame, then reads
 * the layout or runs a frame and looks at the quads left in the drawing list. Paint turns those
 * quads into a bitmap and FindInk measures it, so looks are judged by pixels and no stored images
 * are needed. Layout is read straight after a change of text, while pictures and the work of a
 * ContentFitter are read after another frame.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace EngineTests;

public class TextTests
{
    /// <summary>
    /// Centre of the 1080 by 1920 display. Labels are centred here, so adding it to a point
    /// measured from a label's middle gives the display point that FindLink and GetIndex take.
    /// </summary>
    private static readonly Vector2 Middle = new(540, 960);

    /// <summary>
    /// Builds a canvas of its own for the label, and is called while TestGame sets up its scene.
    /// Without a style the label gets a default TextStyle, which centres text at size 40; several
    /// expected numbers below rest on that size.
    /// </summary>
    private static Label NewLabel(Vector2 size, string text = "", TextStyle? style = null)
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        return UiRect.Create("label", canvas.Object).Place(new Vector2(0.5f), size, Vector2.Zero).Object.Add<Label>(
            label =>
            {
                label.Style = style ?? new TextStyle();
                label.Text = text;
            });
    }

    /// <summary>
    /// Start and End are places in the plain text, where tags no longer count. Spaces left at the
    /// end of a broken line are trimmed, so the expected lines can be written without them.
    /// </summary>
    private static string[] LinesOf(Label label) =>
        [.. label.Layout.Lines.Select(line => label.PlainText[line.Start..line.End].TrimEnd())];

    /// <summary>Paints what the game's last frame shows, as the window would.</summary>
    private static SKBitmap Paint(TestGame game)
    {
        var display = game.Game.Display;
        var bitmap = new SKBitmap(display.Width, display.Height);
        using var canvas = new SKCanvas(bitmap);
        foreach (var quad in game.Game.Drawing.List.Quads)
        {
            canvas.Save();
            // Quads have their origin at the lower left with y going up, while Skia counts rows
            // from the top. On a display 1920 high, a quad 300 high with its origin at y 100
            // starts at row 1920 - 100 - 300 = 1520.
            canvas.Translate(quad.Origin.X, display.Height - quad.Origin.Y - quad.Up.Y);
            // One factor, taken from the widths, serves both directions, so a quad must have the
            // proportions of its picture.
            canvas.Scale(quad.Across.X / quad.Picture!.Size.X);
            quad.Picture.Paint(canvas);
            canvas.Restore();
        }
        return bitmap;
    }

    /// <summary>
    /// Tags may overlap, as &lt;i&gt; and &lt;b&gt; do in the first case, but a tag that is
    /// unknown, malformed or without its partner stays in the text letter for letter. A closing tag
    /// pairs with the nearest open one, so "&lt;b&gt;&lt;b&gt;once&lt;/b&gt;" keeps its first
    /// &lt;b&gt;. Line ends become \n and a tab becomes a space.
    /// </summary>
    [Theory]
    [InlineData("a <b>bold</b> and <i>slanted <b>both</i> on</b>", "a bold and slanted both on")]
    [InlineData("<size=50>x</size><color=#FF000080>y</color><color=red>z</color><link=\"a=b\"><u>l</u></link>", "xyzl")]
    [InlineData("1 < 2 > 0 <x>no</x> <b>open", "1 < 2 > 0 <x>no</x> <b>open")]
    [InlineData("shut</b> <size=big>a</size> <color=#12>b</color>", "shut</b> <size=big>a</size> <color=#12>b</color>")]
    [InlineData("<b><b>once</b>", "<b>once")]
    [InlineData("<b>one\r\ntwo</b>\tend<", "one\ntwo end<")]
    public void Tags_that_are_known_and_closed_are_not_text(string text, string plain) =>
        Assert.Equal(plain, RichText.Parse(text).Plain);

    // "|" marks the ends of lines.
    [Theory]
    [InlineData("Tap three equal tiles and they vanish", 420, "Tap three equal tiles|and they vanish")]
    [InlineData("One\nTwo words", 2000, "One|Two words")]
    [InlineData("Unbelievablylong word", 200, "Unbelieva|blylong|word")]
    [InlineData("点击三张相同的牌，它们就会消失。", 325, "点击三张相同的|牌，它们就会消|失。")]
    [InlineData("同じ牌を三つ「そろえる」と", 285, "同じ牌を三つ|「そろえる」と")]
    [InlineData("같은 타일 세 개를 맞추면", 240, "같은 타일 세|개를 맞추면")]
    [InlineData("แตะกระเบื้องสามอันที่เหมือนกัน", 280, "แตะกระเบื้องสาม|อันที่เหมือนกัน")]
    public void Lines_break_where_the_language_allows_it(string text, float width, string lines)
    {
        Label label = null!;
        // Left alignment matters here: centred text evens out its lines and may break earlier than
        // the width demands, as Centred_lines_are_even shows.
        using var game = new TestGame(
            () => label = NewLabel(new Vector2(width, 100), text, new TextStyle { Alignment = TextAlignment.Left }));
        Assert.Equal(lines.Split('|'), LinesOf(label));
    }

    [Fact]
    public void Every_script_has_letters()
    {
        // One label is reused for all letters, so two pictures can differ only by the letter that
        // was set.
        Label label = null!;
        using var game = new TestGame(() => label = NewLabel(new Vector2(400, 100)));
        foreach (var pair in (string[])["Wg", "λξ", "Жя", "点击", "牌え", "타일", "กส", "قع", "तक"])
        {
            // Letters that no font has all look the same.
            Assert.NotEqual(PaintLetter(pair[0]), PaintLetter(pair[1]));
        }

        string PaintLetter(char letter)
        {
            label.Text = letter.ToString();
            game.Frame();
            using var bitmap = Paint(game);
            // Two blank pictures would be equal too, so this tells a letter that paints nothing
            // from one that is drawn as the common sign for a missing letter.
            Assert.Contains(bitmap.Bytes, part => part > 0);
            return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(bitmap.GetPixelSpan()));
        }
    }

    // The order gives the letters by their places in the text as they stand from left to right.
    [Theory]
    [InlineData("اب 12 Tile", "6789534210")]
    [InlineData("Tile اب 12", "0123489765")]
    [InlineData("اب (abc) 1", "9874563210")]
    public void Arabic_runs_to_the_left_and_numbers_and_latin_words_to_the_right(string text, string order)
    {
        Label label = null!;
        // Each letter becomes a link named by its index. The names are joined without a separator
        // below, so a text may have at most ten letters.
        using var game = new TestGame(() => label = NewLabel(
            new Vector2(600, 100), string.Concat(text.Select((letter, i) => $"<link=\"{i}\">{letter}</link>"))));
        // Walks 600 points from left to right through the middle of the line. Points outside a
        // link give null, which OfType drops, and Distinct keeps the first sight of each index.
        // For "اب 12 Tile" the Latin word (6 to 9) comes first, then the space 5, the digits 3 and
        // 4 in reading order, and the Arabic letters last, as 1 and 0.
        var seen = Enumerable.Range(-300, 600).Select(x => label.FindLink(Middle + new Vector2(x, 0)));
        Assert.Equal(order, string.Concat(seen.OfType<string>().Distinct()));
    }

    [Fact]
    public void Text_stands_where_its_alignment_says()
    {
        Label label = null!;
        using var game = new TestGame(() => label = NewLabel(new Vector2(400, 300), "HH\nH"));
        foreach (var alignment in Enum.GetValues<TextAlignment>())
        {
            label.Style = new TextStyle { Alignment = alignment };
            game.Frame();
            using var bitmap = Paint(game);
            var ink = FindInk(bitmap);
            // Relies on the enum running left, centre, right within top, middle, bottom. Value 5
            // gives column 5 % 3 / 2 = 1 and row 5 / 3 / 2 = 0.5, the right edge at middle height;
            // the first division in the row is between integers and must stay so.
            var (column, row) = ((int)alignment % 3 / 2f, (int)alignment / 3 / 2f);
            // The label covers 340 to 740 across and 810 to 1110 down. The same fraction is taken
            // of the box and of the ink, so left compares left edges, centre compares centres and
            // right compares right edges.
            Assert.Equal(340 + 400 * column, ink.XMin + ink.Width * column, 4f);
            Assert.Equal(810 + 300 * row, ink.YMin + ink.Height * row, 1.5f);
        }
    }

    /// <summary>
    /// Returns the bounds of the ink in bitmap pixels, with y going down. Something must have been
    /// painted: on a blank bitmap the corners keep their extreme starting values and the result
    /// means nothing.
    /// </summary>
    private static Rect FindInk(SKBitmap bitmap)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                // Faint pixels at the smoothed edges of letters are left out, which keeps the
                // bounds steady to about a pixel.
                if (bitmap.GetPixel(x, y).Alpha > 127)
                {
                    min = Vector2.Min(min, new Vector2(x, y));
                    // The far corner lies beyond the last pixel, so a single pixel measures 1 by 1
                    // and not 0 by 0.
                    max = Vector2.Max(max, new Vector2(x + 1, y + 1));
                }
            }
        }
        return Rect.FromCorners(min, max);
    }

    [Fact]
    public void Letters_shrink_to_fit()
    {
        Label label = null!;
        using var game = new TestGame(() => label = NewLabel(
            new Vector2(300, 60), "Continue the game", new TextStyle { ShrinkTo = 0.8f }));
        // A size between the floor of 0.8 * 40 = 32 and the full 40 shows that the text shrank
        // just as far as one line needs.
        Assert.InRange(label.Layout.FontSize, 33, 39);
        Assert.Single(label.Layout.Lines);

        label.Text = "Continue the game now, please";
        // At the floor the text is still too wide for one line, so it breaks instead of shrinking
        // further.
        Assert.Equal(32, label.Layout.FontSize);
        Assert.Equal(["Continue the", "game now, please"], LinesOf(label));

        // From here the size is sought between MinSize and MaxSize to fill the box of 300 by 60. A
        // short text stops at the upper limit and one that cannot fit stops at the lower.
        label.IsAutoSized = true;
        (label.MinSize, label.MaxSize) = (18, 72);
        var fitting = label.FontSize;
        Assert.InRange(fitting, 20, 50);
        Assert.InRange(label.Layout.Size.X, 200, 300);
        Assert.InRange(label.Layout.Size.Y, 40, 60);

        label.Text = "Go";
        Assert.Equal(72, label.FontSize);
        label.Text = string.Concat(Enumerable.Repeat("much too long ", 40));
        Assert.Equal(18, label.FontSize, 0.3f);
    }

    [Fact]
    public void Centred_lines_are_even()
    {
        Label label = null!;
        using var game = new TestGame(
            () => label = NewLabel(new Vector2(700, 100), "Tap three equal tiles and they all vanish"));
        // The first line fits into 420 in the test of line breaks, so a width of 700 has ample
        // room for "and" after it. The break comes earlier to keep the two lines about equally
        // long.
        Assert.Equal(["Tap three equal tiles", "and they all vanish"], LinesOf(label));
    }

    [Fact]
    public void A_rectangle_grows_with_its_text()
    {
        Label label = null!;
        using var game = new TestGame(() =>
        {
            label = NewLabel(new Vector2(300, 10), "One line");
            label.Object.Add<ContentFitter>().FitsHeight = true;
        });
        var low = label.Rect.Height;
        Assert.Equal(label.PreferredSize.Y, low);

        label.Text = "Now it needs two lines";
        game.Frame();
        Assert.Equal(2, label.Layout.Lines.Count);
        // A second line adds one line height, 1.32 times the font size of 40, which is 52.8.
        Assert.Equal(low + 40 * 1.32f, label.Rect.Height, 0.01f);

        // Once the width follows the text too, the old width of 300 no longer forces a break, and
        // both sides equal the preferred size.
        label.Object.Get<ContentFitter>()!.FitsWidth = true;
        game.Frame();
        Assert.Single(label.Layout.Lines);
        Assert.Equal(label.PreferredSize, label.Rect.Size);
    }

    [Fact]
    public void Tags_change_the_look()
    {
        Label label = null!;
        using var game = new TestGame(() => label = NewLabel(
            new Vector2(900, 200), "H", new TextStyle { Color = Color.Black, LinkColor = Color.Parse("#00FF00") }));
        var plain = Look("H");
        Assert.Equal(new SKColor(0, 0, 0), plain.Color);
        Assert.Equal(new SKColor(255, 0, 0), Look("<color=#FF0000>H</color>").Color);
        Assert.Equal(new SKColor(0, 0, 255), Look("<color=blue>H</color>").Color);
        Assert.Equal(new SKColor(0, 255, 0), Look("<link=\"a\">H</link>").Color);
        // The plain letter has size 40, so size 80 doubles the height of its ink.
        Assert.Equal(2 * plain.Ink.Height, Look("<size=80>H</size>").Ink.Height, 2f);
        Assert.True(Look("<u>H</u>").Ink.Height > plain.Ink.Height + 4);
        Assert.True(Look("<i>H</i>").Ink.Width > plain.Ink.Width + 4);
        Assert.True(Look("<b>H</b>").Ink.Width > plain.Ink.Width);

        (Rect Ink, SKColor Color) Look(string text)
        {
            label.Text = text;
            game.Frame();
            using var bitmap = Paint(game);
            var ink = FindInk(bitmap);
            // Samples five pixels in from the left edge at half height, inside the strokes of an
            // H. Another letter might have a gap there and give the colour of the empty
            // background.
            return (ink, bitmap.GetPixel((int)ink.XMin + 5, (int)ink.Center.Y));
        }
    }

    [Fact]
    public void Only_changes_cost_something()
    {
        Label label = null!;
        using var game = new TestGame(() => label = NewLabel(new Vector2(400, 100), "0123"));
        // The first frames may still allocate while things are built, so counting starts after
        // them. Nothing may allocate between the two readings, the test itself included.
        game.Frame(3);
        var picture = game.Game.Drawing.List.Quads[0].Picture!;
        var version = picture.Version;
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Frame(100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        // An equal text and a change of alpha alone must not repaint: the alpha goes into the
        // quad's colour and the picture keeps its version. Black in place of white does repaint,
        // in the same picture object.
        label.Text = "01" + "23";
        label.Color = Color.White.WithAlpha(0.5f);
        game.Frame();
        Assert.Equal(version, picture.Version);
        Assert.Equal(0.5f, game.Game.Drawing.List.Quads[0].Top.A);

        label.Color = Color.Black;
        game.Frame();
        Assert.NotEqual(version, picture.Version);
    }

    [Fact]
    public void A_text_as_long_as_a_book_takes_several_pictures_and_lacks_no_line()
    {
        using var game = new TestGame(() => NewLabel(new Vector2(400, 0), string.Join('\n', Enumerable.Repeat("H", 300))));
        game.Frame();
        var quads = game.Game.Drawing.List.Quads.ToArray();
        // 300 lines of 52.8 are about 15840 high, far more than these quads cover, so only the
        // pictures near the display are drawn.
        Assert.InRange(quads.Length, 2, 3);
        Assert.All(quads, quad => Assert.InRange(quad.Picture!.Size.Y, 1000, 2000));
        using var bitmap = Paint(game);
        // The line height of 52.8 rounded up. A window of 53 rows anywhere on the display must
        // therefore meet the crossbar of a centred H in the middle column; a line lost at the seam
        // of two pictures would leave one empty.
        const int line = 53;
        for (var top = 0; top + line <= bitmap.Height; top++)
        {
            Assert.Contains(Enumerable.Range(top, line), y => bitmap.GetPixel((int)Middle.X, y).Alpha > 0);
        }
    }

    [Fact]
    public void A_text_cursor_finds_its_letter()
    {
        Label label = null!;
        using var game = new TestGame(() => label = NewLabel(
            new Vector2(400, 200), "<b>a", new TextStyle { Alignment = TextAlignment.Left }));
        label.IsRich = false;
        Assert.Equal(4, label.PlainLength);
        label.Text = "two lines\nand  end ";
        // The last index is one past the last letter, the place of a cursor at the end. The
        // cursor's rectangle is measured from the label's middle, hence the added Middle.
        for (var i = 0; i <= label.PlainLength; i++)
        {
            var cursor = label.GetCursor(i);
            Assert.Equal(i, label.GetIndex(Middle + cursor.Center));
        }
        // The text has 19 letters and ends in a space, which has to move the cursor although it
        // leaves no ink.
        Assert.True(label.GetCursor(19).X > label.GetCursor(18).X);
        label.Text = "";
        // An empty text still has a cursor, at the left edge of the box 400 wide.
        Assert.Equal(-200, label.GetCursor(0).X);
    }

    [Fact]
    public void Another_font_serves_for_one_that_cannot_be_read()
    {
        using var folder = new TestFolder();
        var fonts = Directory.CreateDirectory(Path.Combine(folder.Path, "fonts")).FullName;
        // Works on a copy, since one font is deleted and another overwritten with bytes that are
        // no font.
        foreach (var file in Directory.GetFiles(Path.Combine(AssetStore.FindFolder(), "fonts")))
        {
            File.Copy(file, Path.Combine(fonts, Path.GetFileName(file)));
        }
        File.Delete(Path.Combine(fonts, "Nunito-Bold.ttf"));
        File.WriteAllBytes(Path.Combine(fonts, "Baloo2-ExtraBold.ttf"), new byte[1000]);
        Label label = null!;
        using (var game = new TestGame(
            () => label = NewLabel(new Vector2(400, 100), "Hello"),
            change: setup => setup with { App = setup.App with { AssetFolder = folder.Path } }))
        {
            game.Frame();
            label.Text = "Hello again";
            game.Frame();
            // Two texts were shown with the missing font but a single error is expected, so the
            // failure is reported once and not for each text or frame.
            Assert.Contains("fonts/Nunito-Bold.ttf", Assert.Single(game.Errors).Text);
            label.Style = new TextStyle { Font = "head" };
            game.Frame();
            Assert.Contains("fonts/Baloo2-ExtraBold.ttf", game.Errors[1].Text);
            using var bitmap = Paint(game);
            Assert.True(FindInk(bitmap).Width > 100);
        }
    }
}
