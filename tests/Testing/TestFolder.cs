namespace Testing;

/// <summary>An empty folder that is gone after the test, however that ends.</summary>
public sealed class TestFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("hearth-test-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
