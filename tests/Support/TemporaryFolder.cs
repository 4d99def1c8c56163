namespace Tessaron.Tests;

/// <summary>A new folder that goes with the test.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("tessaron-").FullName;

    public void Dispose() => Directory.Delete(Path, true);
}
