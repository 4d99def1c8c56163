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
        Content.Folder = usual;
        Template.Forget();
        folder.Dispose();
    }
}
