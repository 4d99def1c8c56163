namespace Tessaron.Server;

using System.Text;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>
/// The version of all that decides a duel. Replays hold only what the players did: as soon as anything else differs, they would
/// lead to another end, and nobody may see them any more.
/// </summary>
sealed class DuelRules(TableLibrary library, TableVersions versions)
{
    /// <summary>Beside the tables: maps, who can be hit where and when, and how large shots are.</summary>
    static readonly string[] folders = ["stages", "figures", "motions", "templates/battle", "templates/duel"];

    /// <summary>Read once a run: designers start the game anew to see changes of these.</summary>
    static readonly Lazy<string[]> digests = new(() => Array.ConvertAll(folders, DigestOf));

    public int Version
    {
        get
        {
            if (library.Current.Count == 0)
                library.Refresh();
            int version = Math.Max(library.Current.Max(table => table.Version), versions.VersionOf("fights", $"{PvpDefine.FightVersion}"));
            for (int i = 0; i < folders.Length; i++)
                version = Math.Max(version, versions.VersionOf(folders[i], digests.Value[i]));
            return version;
        }
    }

    static string DigestOf(string folder)
    {
        var all = new StringBuilder();
        // The same on each system, since a player may take the folder along. Hidden files don't count: a Mac leaves one in each folder that somebody has looked into.
        var files = Directory.GetFiles(Content.PathOf(folder), "*", new EnumerationOptions { RecurseSubdirectories = true });
        foreach (string file in files.OrderBy(file => file.Replace('\\', '/'), StringComparer.Ordinal))
            all.Append(Path.GetFileName(file)).Append('\n').Append(File.ReadAllText(file)).Append('\n');
        return Digest.Sha256(all.ToString());
    }
}
