/*
 * Points the game's content at an empty temporary folder, which a test fills with its own files
 * and, through AddUsual, with links to the usual ones. Templates are forgotten at both switches,
 * so that none read from one folder is used with the other.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>A content folder of the test's own.</summary>
public sealed class TestContent : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly string usual = Content.Folder;

    public TestContent()
    {
        Content.Folder = folder.Path;
        Template.Forget();
    }

    /// <summary>All that the game has, but for its scenes.</summary>
    public void AddUsual()
    {
        // Templates become a real folder with linked entries, because linking it whole would bring
        // the scenes along and put new templates into the usual content.
        Link("", except: "templates");
        Link("templates", except: "scenes");

        void Link(string below, string except)
        {
            Directory.CreateDirectory(Path.Combine(folder.Path, below));
            foreach (string entry in Directory.GetFileSystemEntries(Path.Combine(usual, below)))
                if (Path.GetFileName(entry) is var name && name != except)
                    File.CreateSymbolicLink(Path.Combine(folder.Path, below, name), entry);
        }
    }

    public string Add(string file, string contents)
    {
        string path = Content.PathOf(file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, contents);
        return path;
    }

    public string AddTemplate(string name, string xml) => Add($"templates/{name}.xml", xml);

    public void Dispose()
    {
        // The usual folder is back in place before the temporary one is deleted.
        Content.Folder = usual;
        Template.Forget();
        folder.Dispose();
    }
}
