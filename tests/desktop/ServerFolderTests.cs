/*
 * Lays out empty files in a temporary folder and checks where the account of one server is looked
 * for. The usual folder is right only in the case where it holds an inventory, but neither
 * server.db nor an account in the server's own folder.
 */
namespace Tessaron.Tests;

public sealed class ServerFolderTests
{
    /// <summary>The first games kept the account of any server in the usual folder.</summary>
    [Theory]
    [InlineData(true, "inventory")]
    [InlineData(false)]
    [InlineData(false, "inventory", "server.db")]
    [InlineData(false, "inventory", "servers/127.0.0.1-8080/inventory")]
    public void An_account_stays_with_its_server(bool isUsual, params string[] files)
    {
        using var usual = new TemporaryFolder();
        foreach (string file in files)
        {
            string path = Path.Combine(usual.Path, file);
            // Makes missing parents as well and accepts existing ones, so nested names need no
            // special case.
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, "");
        }
        string own = Path.Combine(usual.Path, "servers", "127.0.0.1-8080");
        Assert.Equal(isUsual ? usual.Path : own, Desktop.Program.FindFolder(usual.Path, new("http://127.0.0.1:8080")));
    }
}
