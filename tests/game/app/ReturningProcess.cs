namespace Tessaron.Tests;

using Tessaron.Autoplay;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Server;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>A player who comes back to a folder, in a process of its own, and tells what is found there.</summary>
static class ReturningProcess
{
    public const string Home = "Home";

    /// <summary>Seconds of the game's clock, after which the way to Home counts as blocked.</summary>
    const double Patience = 120;

    /// <summary>What lies above all others comes last.</summary>
    const int LabelsShown = 12;

    const int Weapons = 60, Heroes = 5;

    /// <summary>Writes a line for each of the player's files, then <see cref="Home"/> or what stands in the way.</summary>
    public static void Look(string folder)
    {
        if (!Begin(folder))
            return;
        foreach (string name in Define.SaveFileName.BackUpFileList)
            Console.WriteLine($"{name} {Describe(name)}");
        Console.WriteLine(GoHome() ? Home : string.Join(' ', Scene.FindAll<Label>().TakeLast(LabelsShown).Select(label => label.Text)).ReplaceLineEndings(" "));
        End();
    }

    /// <summary>Grows rich over two evenings, so that the files are younger than any copy of them.</summary>
    public static void GrowRich(string folder)
    {
        for (int evening = 1; evening <= 2; evening++)
        {
            if (!Begin(folder) || !GoHome())
                throw new InvalidOperationException("A new player doesn't get home.");
            DataStore.Tutorial.SetTutorialData(new(isDone: true));
            ItemPatternBehaviourManager.I.AddItemToUser(
            [
                new(ItemType.Money, 0, 500_000), new(ItemType.Gem, 0, 5_000), new(ItemType.Material, 9, 50),
                .. DataStore.Weapon.LoadMaster().Take(Weapons * evening).TakeLast(Weapons).Select(row => new ItemPatternData(ItemType.Weapon, row.Id, 1)),
                .. DataStore.Character.LoadMaster().Take(Heroes * evening).TakeLast(Heroes).Select(row => new ItemPatternData(ItemType.Character, row.Id, 1)),
            ]);
            End();
        }
    }

    static bool Begin(string folder)
    {
        GameLoop.Start(new HeadlessHost());
        try
        {
            GameStart.Prepare(folder, player => InsideServers.FindBackup(folder, player));
        }
        catch (IOException refusal)
        {
            Console.WriteLine(refusal.Message.ReplaceLineEndings(" "));
            return false;
        }
        Web.Use(new InsideServers(folder));
        FirstSteps.Skip();
        return true;
    }

    static bool GoHome()
    {
        _ = Scene.Load(nameof(SceneName.Splash));
        foreach (bool _ in new DailyRound().Enter())
        {
            GameLoop.RunFrame();
            if (Time.RealNow > Patience)
                return false;
        }
        return true;
    }

    static void End()
    {
        GameLoop.Stop();
        Storage.Close();
    }

    /// <summary>All values, whatever their order and however they lie on the disk.</summary>
    static string Describe(string name)
    {
        try
        {
            var file = DataStore.GetSaveFile(name);
            return Digest.Md5(string.Join('\n', file.Keys.Order(StringComparer.Ordinal).Select(key => $"{key} {file.Get<object>(key)}")));
        }
        catch (InvalidDataException)
        {
            return "damaged";
        }
    }
}
