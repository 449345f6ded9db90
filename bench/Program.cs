using Bench;

// Run it by hand: dotnet run -c Release --project bench [part of a name]
if (StartBenchmark.PlayPart(args))
{
    return 0;
}
var wanted = args.FirstOrDefault() ?? "";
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
var table = new Table();
foreach (var (name, measure) in groups)
{
    if (name.Contains(wanted, StringComparison.OrdinalIgnoreCase))
    {
        measure(table);
    }
}
return table.HasMissed ? 1 : 0;
