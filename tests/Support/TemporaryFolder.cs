namespace Tessaron.Tests;

/// <summary>A new folder that goes with the test.</summary>
public sealed class TemporaryFolder : IDisposable
{
    const int MostTries = 100;

    public string Path { get; } = Directory.CreateTempSubdirectory("tessaron-").FullName;

    /// <summary>A game that has just ended may still be waiting for the disk there.</summary>
    public void Dispose()
    {
        for (int tries = 1; Directory.Exists(Path); tries++)
            try
            {
                Directory.Delete(Path, true);
            }
            catch (IOException) when (tries < MostTries)
            {
                Thread.Sleep(10);
            }
    }
}
