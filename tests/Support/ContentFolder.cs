/*
 * Climbs from the folder the tests run in to the nearest ancestor with Tessaron.slnx, once, and
 * keeps the path of its content folder.
 */
namespace Tessaron.Tests;

/// <summary>The project's content, found from where the tests run.</summary>
public static class ContentFolder
{
    public static string Path { get; } = Find();

    static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (File.Exists(System.IO.Path.Combine(at.FullName, "Tessaron.slnx")))
                return System.IO.Path.Combine(at.FullName, "content");
        // Callers of Path meet this wrapped in a TypeInitializationException.
        throw new DirectoryNotFoundException("content");
    }
}
