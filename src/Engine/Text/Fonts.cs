using System.Text;

namespace Engine;

/// <summary>
/// The game's fonts, opened when a text first needs them. A file that is missing or damaged is reported once; the next
/// font serves instead.
/// </summary>
public sealed class Fonts
{
    private readonly AssetStore assets;
    private readonly Log log;
    private readonly Lock gate = new();
    private readonly Dictionary<string, FontFace?> faces = [];

    internal Fonts(AssetStore assets, Log log)
    {
        this.assets = assets;
        this.log = log;
        LineBreaks.Prepare();
    }

    /// <summary>The language in which the game speaks, by its English name. Chinese and Japanese share letters, but each
    /// draws them in its own way.</summary>
    public string Language { get; set; } = "";

    private FontList List => assets.Get<FontList>();

    /// <summary>The font of a style; null when no font can be opened.</summary>
    /// <param name="isThickened">Whether letters must be drawn thicker, as there is no bold font.</param>
    internal FontFace? Find(string name, bool isBold, out bool isThickened)
    {
        var named = List.Fonts.GetValueOrDefault(name) ?? new NamedFont(name);
        var boldFace = isBold && named.Bold is not null ? Open(named.Bold) : null;
        isThickened = isBold && boldFace is null;
        return boldFace ?? Open(named.File) ?? Fallbacks.FirstOrDefault();
    }

    /// <summary>The first fallback font that has all these letters, or else the one that has the most.</summary>
    internal FontFace? FindFallback(List<Rune> letters)
    {
        var (best, most) = (default(FontFace), 0);
        foreach (var face in Fallbacks)
        {
            var known = letters.Count(face.Has);
            if (known > most)
            {
                (best, most) = (face, known);
            }
            if (known == letters.Count)
            {
                break;
            }
        }
        return best;
    }

    private IEnumerable<FontFace> Fallbacks => List.Fallbacks
        .OrderByDescending(font => font.Languages?.Contains(Language) ?? false)
        .Select(font => Open(font.File))
        .OfType<FontFace>();

    private FontFace? Open(string file)
    {
        lock (gate)
        {
            if (!faces.TryGetValue(file, out var face))
            {
                var path = FontList.Folder + file;
                face = FontFace.Open(assets.PathOf(path));
                faces[file] = face;
                if (face is null)
                {
                    var flaw = assets.Exists(path) ? "damaged" : "missing";
                    log.Error($"The font {path} is {flaw}; another one serves");
                }
            }
            return face;
        }
    }
}
