namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class BrokenStartTests : IDisposable
{
    /// <summary>How many of the moments are tried at most, spread over all of them. How many are seen is up to the machine.</summary>
    const int MaxTries = 16;

    readonly StartedGame game = new();
    readonly List<TemporaryFolder> moments = [];

    public void Dispose()
    {
        game.Dispose();
        moments.ForEach(moment => moment.Dispose());
    }

    /// <summary>From the first call to Home: the account is whole at the next start, and each gift has come exactly once.</summary>
    [Fact]
    public void A_first_start_that_is_killed_anywhere_ends_like_any_other()
    {
        long last = 0;
        game.EnterMenu(isNewcomer: false, () =>
        {
            long now = LastWrite(game.Files.Path);
            if (now == last)
                return;
            var moment = new TemporaryFolder();
            if (Copy(game.Files.Path, moment.Path) && LastWrite(game.Files.Path) == now)
            {
                moments.Add(moment);
                last = now;
            }
            else
                moment.Dispose();
        });
        var whole = Belongings();
        int tries = Math.Min(MaxTries, moments.Count);
        Assert.NotEqual(0, tries);
        for (int i = 0; i < tries; i++)
        {
            string path = moments[i * moments.Count / tries].Path;
            Storage.Use(path, Define.SaveFileName.PassWord);
            Web.Use(new InsideServers(path));
            Director.I.TempData.Clear();
            Director.I.UserCommon.ResetStatus();
            game.EnterMenu();
            Assert.Equal((i, whole), (i, Belongings()));
        }
    }

    /// <summary>"owner" only tells that a folder is in use.</summary>
    static IEnumerable<string> FilesOf(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Where(file => Path.GetFileName(file) != "owner");

    static long LastWrite(string folder) => FilesOf(folder).Select(file => File.GetLastWriteTimeUtc(file).Ticks).DefaultIfEmpty().Max();

    /// <summary>False if something was written meanwhile.</summary>
    static bool Copy(string from, string to)
    {
        try
        {
            foreach (string file in FilesOf(from))
            {
                string copy = Path.Combine(to, Path.GetRelativePath(from, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    static (int Rank, long Gold, long Gems, int Heroes, int Weapons, string Things) Belongings() => (
        DataStore.User.GetUserRank(), DataStore.User.GetTotalGold(), DataStore.User.GetTotalGem(), DataStore.Character.GetCharacterList().Count, DataStore.Weapon.GetAllList().Count,
        string.Join(' ', DataStore.Item.GetAllItem().Where(item => item.Quantity > 0).OrderBy(item => item.Id).Select(item => $"{item.Id}:{item.Quantity}")));
}
