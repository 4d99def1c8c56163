/*
 * Points Content.Folder at a temporary folder while the object lives: floors are real copies that
 * may be overwritten, and all else is links to the usual content. Dispose must run, or later tests
 * keep reading the copies.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>The content of the game with floors that a test may change.</summary>
public sealed class CopiedStages : IDisposable
{
    const string Stages = "stages";

    readonly TemporaryFolder folder = new();
    readonly string usual = Content.Folder;

    public CopiedStages()
    {
        foreach (string entry in Directory.GetFileSystemEntries(usual))
            if (Path.GetFileName(entry) is var name && name != Stages)
                File.CreateSymbolicLink(Path.Combine(folder.Path, name), entry);
        Content.Folder = folder.Path;
        Template.Forget();
        Directory.CreateDirectory(Content.PathOf(Stages));
        foreach (string floor in Directory.GetFiles(Path.Combine(usual, Stages)))
            File.Copy(floor, Content.PathOf($"{Stages}/{Path.GetFileName(floor)}"));
    }

    public void Dispose()
    {
        // The usual folder comes back first, so Content.Folder never names a deleted one.
        Content.Folder = usual;
        Template.Forget();
        folder.Dispose();
    }
}
