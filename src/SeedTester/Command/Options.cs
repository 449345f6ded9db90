/*
 * Turns the command-line words into one Options value that the rest of the program reads. Parse
 * walks the arguments once, starting from the defaults below, and each option that takes a value
 * pulls it from the next argument through a local function that moves the loop's index. Whatever
 * does not fit ends in an ArgumentException whose message is meant for the user. A Command that is
 * still null after parsing means that the help is to be printed.
 */
using System.Globalization;

namespace SeedTester;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Help = """
        Plays every level thousands of times for each deal, and chooses the deals that players get

          ./seeds solve      find seeds for the levels that lack them
          ./seeds report     write tables of what was found
          ./seeds play       write a simulated game, for ./run --replay
          ./seeds export     put the chosen seeds into the game
          ./seeds hashes     list the names that the levels' files have

          --levels 41-60     only these levels, or a single one; export wants it
          --seeds 400        how many deals are tried with each number of faces
          --attempts 5000    how many games of each deal are played
          --cores 8          how many levels are solved at once
          --all              try all deals, also when the wished ones are found
          --keep             keep what was measured when Ctrl+C stops the search
          --sheets           list the success rates of each level, too

        The group of a deal says how many of a hundred games a plain player wins with it:

          0  more than 80    1  61 to 80    2  31 to 60    3  11 to 30    4  2 to 10    5  one or none

        Each level gets a kind deal of group 0, for players who have lost, and one of the group that
        assets/seeds/level-groups.csv wishes for it: a line there holds a level's number and its group. Levels with
        a wish of 0 get the kind deal alone.
        """;

    /// <summary>
    /// A name added here also needs a case in SeedsCommand.Run, because everything without one is
    /// treated there as solve.
    /// </summary>
    private static readonly string[] Commands = ["solve", "report", "play", "export", "hashes"];

    /// <summary>
    /// Doubles as the sign that no range was given: Parse compares with it before it lets an export
    /// through.
    /// </summary>
    private static readonly (int, int) AllLevels = (1, int.MaxValue);

    public string? Command { get; private set; }
    public (int First, int Last) Levels { get; private set; } = AllLevels;
    public int Seeds { get; private set; } = new SolverSettings().totalSeeds;
    public int Attempts { get; private set; } = new SolverSettings().attemptsPerSeed;
    public int Cores { get; private set; } = Environment.ProcessorCount;
    public bool TriesAll { get; private set; }
    public bool KeepsOnCancel { get; private set; }
    public bool WritesSheets { get; private set; }

    /// <summary>Reads the arguments; what cannot be understood is an error with a line for the user.</summary>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            switch (name)
            {
                case "--help" or "-h":
                    // Drops what was read so far and leaves the rest unread, so help wins over
                    // valid arguments before it and over whatever follows.
                    return new Options();
                case "--levels":
                    var range = Next().Split('-');
                    // "41-60" gives 41 and 60, while "41" splits into a single piece that is both
                    // first and last. Three pieces such as "1-2-3" would pass as 1 to 3, so the
                    // length is checked next.
                    options.Levels = (Number(range[0]), Number(range[^1]));
                    if (range.Length > 2 || options.Levels.First > options.Levels.Last)
                    {
                        throw Wrong();
                    }
                    break;
                case "--seeds":
                    options.Seeds = Number(Next());
                    break;
                case "--attempts":
                    options.Attempts = Number(Next());
                    break;
                case "--cores":
                    options.Cores = Number(Next());
                    break;
                case "--all":
                    options.TriesAll = true;
                    break;
                case "--keep":
                    options.KeepsOnCancel = true;
                    break;
                case "--sheets":
                    options.WritesSheets = true;
                    break;
                // Only the first command matches; a second one falls to the default case and is
                // refused like an unknown word.
                case var command when options.Command is null && Commands.Contains(command):
                    options.Command = command;
                    break;
                default:
                    throw new ArgumentException($"\"{name}\" is not understood; --help lists what is");
            }

            // Moving i here makes the loop skip the value, so that it is not read as an option
            // itself.
            string Next() => ++i < arguments.Length ? arguments[i] : throw Wrong();

            // NumberStyles.None admits digits only, so signs, spaces and separators are refused,
            // as are 0 and numbers too large for an int.
            int Number(string text) =>
                int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number > 0
                    ? number
                    : throw Wrong();

            ArgumentException Wrong() => new($"\"{name}\" needs a value as --help shows it");
        }
        // Forgotten, it would throw away all chosen deals, and make the first levels impossible to lose.
        return options.Command != "export" || options.Levels != AllLevels
            ? options
            : throw new ArgumentException("Which levels are to get other deals? Say --levels 11-300, for example");
    }
}
