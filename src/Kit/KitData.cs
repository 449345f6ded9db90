using System.Numerics;
using System.Text.Json.Serialization;
using Engine;

namespace Kit;

/// <summary>The measures of everything the kit draws; the pictures lie beside this file.</summary>
[AssetPath("kit/kit.json")]
public sealed class KitData : IAssetLoaded
{
    public Dictionary<string, Color> colours = [];
    public TileLook tile = new();
    public Dictionary<string, Part> parts = [];
    public Dictionary<string, ThemeLook> themes = [];

    public void OnLoaded()
    {
        foreach (var (name, part) in parts)
        {
            part.Sprite = new Sprite(name, new VectorPicture($"kit/{name}.svg"))
            {
                Bleed = ToMargins(part.bleed) ?? default,
                Slice = ToMargins(part.slice),
            };
        }
        foreach (var (name, day) in themes.Where(theme => theme.Value.evening is not null).ToArray())
        {
            themes[name + ".evening"] = day with
            {
                gradient = day.evening!.gradient,
                mapGradient = day.evening.mapGradient,
                tint = day.evening.tint,
            };
        }
    }

    private static Margins? ToMargins(float[]? sides) =>
        sides is [var left, var top, var right, var bottom] ? new Margins(left, top, right, bottom) : null;
}

/// <summary>How the parts of a tile go together.</summary>
public sealed class TileLook
{
    /// <summary>Size of the picture on a tile of size 1.</summary>
    public float picture;

    /// <summary>What a covered tile is multiplied with.</summary>
    public Color blockedTint;
}

/// <summary>One drawn part. Lengths are display pixels; four numbers are left, top, right, bottom.</summary>
public sealed class Part
{
    public Vector2 body;
    public float[]? bleed;
    public float[]? slice;

    /// <summary>Insets of the free area inside the body.</summary>
    public float[]? content;

    /// <summary>Colour of a text or icon on it.</summary>
    public Color? label;

    /// <summary>How far the label moves down when the part is pressed.</summary>
    public float labelShift;

    /// <summary>Size of an icon on the natural body.</summary>
    public float icon;

    /// <summary>Colours that a white part is multiplied with, by what they mean.</summary>
    public Dictionary<string, Color> tint = [];

    /// <summary>How far a knob travels.</summary>
    public float travel;
    public float inset;

    /// <summary>The point of a hand that points.</summary>
    public Vector2 pivot;

    /// <summary>Where things stand on it, from the top left corner.</summary>
    public Vector2[] places = [];
    public Vector2[] slots = [];
    public float well;
    public float tile;
    public float[]? mask;

    [JsonIgnore]
    public Sprite Sprite { get; internal set; } = null!;
}

/// <summary>The look of a group of levels.</summary>
public sealed record ThemeLook
{
    public string tileEdge = "";
    public List<ColorKey> gradient = [];

    /// <summary>Behind the map of a journey.</summary>
    public List<ColorKey> mapGradient = [];

    /// <summary>The pictures at the upper and lower edge; a theme may do without.</summary>
    public string top = "";
    public string bottom = "";
    public string emblem = "";
    public string tree = "";

    /// <summary>What its pictures are multiplied with.</summary>
    public Color tint = Color.White;
    public EveningLook? evening;

    [JsonIgnore]
    public Sprite? TopPicture => top == "" ? null : Look.Sprite(top);

    [JsonIgnore]
    public Sprite? BottomPicture => bottom == "" ? null : Look.Sprite(bottom);
}

/// <summary>The same theme in another light.</summary>
public sealed class EveningLook
{
    public List<ColorKey> gradient = [];
    public List<ColorKey> mapGradient = [];

    public Color tint;
}
