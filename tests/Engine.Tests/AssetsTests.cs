/*
 * Checks how AssetStore reads JSON files into typed objects, and how it reports files and pictures
 * that are bad or missing. Write puts a text where the AssetPath of Theme points, below a
 * temporary folder, and each store reads from that folder. After the fields are filled,
 * Theme.OnLoaded runs and may still refuse the asset. The folder belongs to one test and goes with
 * Dispose.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class AssetsTests : IDisposable
{
    private readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_data_asset_is_read_once_and_told_so()
    {
        // The byte order mark, the comment and the trailing commas all have to be tolerated.
        Write("\uFEFF" + """
            {
                // Designers may comment, with any editor.
                "name": "spring", "tint": "#80FF0080", "place": { "at": [1, -2.5], "kind": "High", },
            }
            """);
        var assets = new AssetStore(folder.Path);
        var theme = assets.Get<Theme>();
        Assert.Equal("spring loaded", theme.Name);
        Assert.Equal("80FF0080", theme.Tint.ToHex());
        Assert.Equal((new Vector2(1, -2.5f), Kind.High), (theme.Place!.At, theme.Place.Kind));
        // The path given here equals the one in the attribute, so both ways of asking must lead to
        // the same object.
        Assert.Same(theme, assets.Get<Theme>("data/theme.json"));
    }

    /// <summary>
    /// Each row holds the text, the path of the faulty field and a piece of the reason. An empty
    /// field matches any message, for faults that concern the asset as a whole.
    /// </summary>
    [Theory]
    [InlineData("""{ "name": "x", "tint": "#12345" }""", "$.tint", "#RRGGBB")]
    [InlineData("""{ "name": "x", "place": { "at": [1] } }""", "$.place.at", "2 numbers")]
    [InlineData("""{ "name": "x", "place": { "kind": "odd" } }""", "$.place.kind", "converted")]
    [InlineData("""{ "name": "x", "colour": "#123456" }""", "$.colour", "Theme")]
    [InlineData("""{ "name": null }""", "$.name", "null")]
    [InlineData("""{ "name": "x", "name": "y" }""", "$.name", "Duplicate")]
    [InlineData("""{ "tint": "#123456" }""", "$", "Name")]
    [InlineData("""{ "name": "x" """, "$", "closed")]
    [InlineData("""{ "name": "" }""", "", "no name")]
    [InlineData("null", "", "empty")]
    [InlineData(null, "", "cannot be read")]
    public void A_bad_asset_names_its_file_and_field(string? json, string field, string reason)
    {
        // With null no file is written, which is the case of the missing file.
        if (json is not null)
        {
            Write(json);
        }
        var assets = new AssetStore(folder.Path);
        var failure = Assert.Throws<AssetException>(() => assets.Get<Theme>());
        Assert.Contains("data/theme.json", failure.Message);
        Assert.Contains(field, failure.Message);
        Assert.Contains(reason, failure.Message);
        // Asking again fails again: a failure must not leave a half-read Theme behind in the
        // store.
        Assert.Throws<AssetException>(() => assets.Get<Theme>());
    }

    [Fact]
    public void A_missing_picture_is_told_once_and_leaves_room_for_a_placeholder()
    {
        using var game = new TestGame(() =>
        {
            new SceneObject("camera").Add<Camera>();
            new SceneObject("tile").Add<SpriteDrawer>().Sprite = new Sprite("none", new VectorPicture("no/such.svg"));
        });
        game.Frame(2);
        // The tile still yields one quad, and two frames yield one error between them.
        Assert.Equal(1, game.Game.Drawing.List.Quads.Length);
        Assert.Contains("no/such.svg", Assert.Single(game.Errors).Text);
    }

    private void Write(string json)
    {
        Directory.CreateDirectory(Path.Combine(folder.Path, "data"));
        File.WriteAllText(Path.Combine(folder.Path, "data", "theme.json"), json);
    }

    private enum Kind
    {
        Low,
        High,
    }

    [AssetPath("data/theme.json")]
    private sealed class Theme : IAssetLoaded
    {
        /// <summary>
        /// It has a setter rather than init because OnLoaded changes it. As it is required, a text
        /// without it is refused.
        /// </summary>
        public required string Name { get; set; }
        public Color Tint { get; init; }
        public Place? Place { get; init; }

        public void OnLoaded() =>
            Name = Name.Length > 0 ? Name + " loaded" : throw new FormatException("It has no name");
    }

    private sealed record Place(Vector2 At, Kind Kind = Kind.Low);
}
