// One game runs in a process at a time, so tests that start one cannot run side by side.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
