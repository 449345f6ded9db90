/*
 * Turns the command line into one record that the start of the game and its window read. Parse
 * goes through the arguments once, from left to right, and an option with a value takes the next
 * argument through the local function Next, which moves the loop's own index on. Whatever cannot
 * be understood ends the parse with an ArgumentException whose message is meant for the player.
 * The setters are private, so the values stand once Parse has returned.
 */
using System.Globalization;
using System.Numerics;
using Mahjong;
using Ostrel;

namespace Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Help = """
        Tile Hearth

          --data DIR       keep the player's data here
          --language CODE  speak this language, such as de
          --scene NAME     show one scene alone, such as gallery
          --size WxH       size of the window
          --scenes         list the names of all scenes
          --replay FILE    watch a game that ./seeds play has written
          --debug          write the log here, and let the key D open the menu with the debug pages
          --record         write down every board that is dealt, for the seed tester
          --shot FILE      save a picture (.png or .jpg) and end
          --after SECONDS  play this long before the picture is taken
          --help           show this
        """;

    /// <summary>
    /// Null leaves the choice to GameStart, which takes the default folder. With Replay set this is
    /// passed over for a passing folder.
    /// </summary>
    public string? DataFolder { get; private set; }
    public Language? Language { get; private set; }
    public string? Scene { get; private set; }
    /// <summary>
    /// While this or Shot is set, MainWindow neither reads nor writes the window's last place.
    /// </summary>
    public Vector2? Size { get; private set; }
    public string? Replay { get; private set; }
    public bool IsDebug { get; private set; }
    public bool Records { get; private set; }
    public string? Shot { get; private set; }
    /// <summary>
    /// Counts only with Shot. The game is stepped by 1/60 second until this is used up, so 3 makes
    /// about 180 steps, and zero or less makes none.
    /// </summary>
    public double After { get; private set; } = 3;
    public bool WantsHelp { get; private set; }
    public bool WantsSceneNames { get; private set; }

    /// <summary>Reads the arguments; what cannot be understood is an error with a line for the player.</summary>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            // Kept apart from the index, so that messages still name the option after Next has
            // moved on.
            var name = arguments[i];
            switch (name)
            {
                case "--help" or "-h":
                    options.WantsHelp = true;
                    break;
                case "--scenes":
                    options.WantsSceneNames = true;
                    break;
                case "--data":
                    options.DataFolder = Next();
                    break;
                case "--language":
                    var code = Next();
                    options.Language = DeviceLanguage.Find(code)
                        ?? throw new ArgumentException($"\"{code}\" is no language; German, for one, is de");
                    break;
                case "--scene":
                    options.Scene = Next();
                    if (!SceneList.Names.Contains(options.Scene))
                    {
                        throw new ArgumentException($"There is no scene \"{options.Scene}\"; --scenes lists them");
                    }
                    break;
                case "--replay":
                    options.Replay = Next();
                    break;
                case "--debug":
                    options.IsDebug = true;
                    break;
                case "--record":
                    options.Records = true;
                    break;
                case "--shot":
                    options.Shot = Next();
                    break;
                // Next runs inside the guard. A value that is no number falls through to the
                // default case, which names the option. The invariant culture reads 2.5 alike in
                // every system language.
                case "--after" when double.TryParse(Next(), CultureInfo.InvariantCulture, out var seconds):
                    options.After = seconds;
                    break;
                // 800x600 splits into two parts and passes; 800, 800x600x2 and 0x600 fall through
                // to the default case.
                case "--size" when Next().Split('x') is [var width, var height]
                    && int.TryParse(width, out var w) && int.TryParse(height, out var h) && w > 0 && h > 0:
                    options.Size = new Vector2(w, h);
                    break;
                default:
                    throw new ArgumentException($"\"{name}\" is not understood; --help lists what is");
            }

            // An empty argument counts as missing, just like the end of the array.
            string Next() => ++i < arguments.Length && arguments[i].Length > 0
                ? arguments[i]
                : throw new ArgumentException($"\"{name}\" needs a value");
        }
        return options;
    }
}
