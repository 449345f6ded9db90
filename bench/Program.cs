using System.Diagnostics;
using Bench;

// Run it by hand: dotnet run -c Release --project bench [part of a name]
if (StartBenchmark.PlayPart(args))
{
    return 0;
}
(string Name, Action<Table> Measure)[] groups =
[
    ("board", BoardBenchmark.Measure),
    ("saving", SavingBenchmark.Measure),
    ("levels", LevelChoiceBenchmark.Measure),
    ("frame", FrameBenchmark.Measure),
    ("cloud", CloudBenchmark.Measure),
    ("debug", DebugMenuBenchmark.Measure),
    ("drawing", DrawingBenchmark.Measure),
    ("rest", RestBenchmark.Measure),
    ("reports", ReportBenchmark.Measure),
    ("seeds", SeedsBenchmark.Measure),
    ("pictures", PicturesBenchmark.Measure),
    ("start", StartBenchmark.Measure),
];
var wanted = groups.Where(group => group.Name.Contains(args.FirstOrDefault() ?? "", StringComparison.OrdinalIgnoreCase))
    .ToArray();
if (wanted is [var (_, measure)])
{
    var table = new Table();
    measure(table);
    return table.HasMissed ? 1 : 0;
}

// A process has one window in its life: the library behind it does not survive a second one.
var hasFailed = false;
foreach (var (name, _) in wanted)
{
    using var process = Process.Start(Environment.ProcessPath!, name);
    process.WaitForExit();
    hasFailed |= process.ExitCode != 0;
    if (process.ExitCode > 1)
    {
        Console.WriteLine($"{name} broke off");
    }
}
return hasFailed ? 1 : 0;
