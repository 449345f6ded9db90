using Bench;

// Run it by hand: dotnet run -c Release --project bench [part of a name]
var wanted = args.FirstOrDefault() ?? "";
(string Name, Action<Table> Measure)[] groups =
[
    ("board", BoardBenchmark.Measure),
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
