namespace Tessaron.Engine;

/// <summary>The files that artists, designers, musicians and translators edit.</summary>
public static class Content
{
    /// <summary>Stands beside the program, or above it while it is being built.</summary>
    public static string Folder { get; set; } = Find();

    public static string PathOf(string file) => Path.Combine(Folder, file);

    static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Path.Combine(at.FullName, "content") is var folder && Directory.Exists(folder))
                return folder;
        return "content";
    }
}
