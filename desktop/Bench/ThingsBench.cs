/*
 * Measures a rich account in three ways: handing out gifts, opening and flinging two long lists,
 * and waiting for large server answers. The constructor starts the loop, prepares the game in a
 * temporary folder, puts servers inside the process in place of the network, loads the master
 * tables and fills the account. Everything measured afterwards builds on that state. Visits and
 * calls advance the game frame by frame through RunFrame, which yields the real time a frame took.
 * Dispose undoes the global changes and removes the folder.
 */
namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>Gifts, and the way into pantry and market, for somebody who has all there is.</summary>
sealed class ThingsBench : IDisposable
{
    const int KindsOfGifts = 60, FramesOfFling = 120, TimesAsked = 10;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tessaron-bench-");
    readonly HeadlessHost host = new() { FrameSeconds = 1 / 60d };
    readonly JsonSerializerOptions bareOptions = new() { IncludeFields = true };
    readonly List<ItemPatternData> gift;
    readonly BareFile bareWeapons;

    public ThingsBench()
    {
        GameLoop.Start(host);
        GameStart.Prepare(folder.FullName);
        Web.Use(new InsideServers(folder.FullName));
        // The tables have to be in before the LoadMaster calls below, which pick the weapon and
        // the items from them.
        foreach (string table in ContentTables.FileNames)
            DataStore.Download.UpdateMaster(table, ContentTables.ToJson(table));
        bareWeapons = new(Path.Combine(folder.FullName, "weapons"));
        int weapon = DataStore.Weapon.LoadMaster()[0].Id;
        var items = DataStore.Item.LoadMaster();
        // Every twentieth gift is a weapon, so i = 0, 20 and 40 give three, and the other 57 are
        // items. The index wraps around a short item table: with 8 items, i = 21 takes items[5],
        // 21 times.
        gift = [.. Enumerable.Range(0, KindsOfGifts).Select(i => i % 20 == 0 ? new ItemPatternData(ItemType.Weapon, weapon, 1) : new(items[i % items.Count].ItemType, items[i % items.Count].Id, i))];
        Road = Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!;
        Road.Init();
        Road.AddItemToUser([new(ItemType.Weapon, weapon, Define.MaxWeapon), new(ItemType.Money, 0, int.MaxValue), .. items.Select(item => new ItemPatternData(item.ItemType, item.Id, Define.MaxItem / 2))]);
    }

    /// <summary>
    /// The bare side turns the whole weapon list into JSON, reads it back, turns it into JSON again
    /// and writes it, however few weapons the gift holds.
    /// </summary>
    public Measurement Measurement => new("sixty mixed things given", () => Road.AddItemToUser(gift), () =>
        bareWeapons.Write(JsonSerializer.Serialize(JsonSerializer.Deserialize<List<UserWeaponData>>(JsonSerializer.Serialize(DataStore.Weapon.GetAllList(), bareOptions), bareOptions), bareOptions)));

    /// <summary>From the tap to a list that takes taps, with both fades, and the slowest frame while the list is flung.</summary>
    public IEnumerable<string> Screens => [Visit("the pantry", SceneName.ItemStock), Visit("the market", SceneName.ItemExchange)];

    /// <summary>The slowest frame while the servers answer what is long, or hear it. The best of some tries counts: other programs disturb.</summary>
    public IEnumerable<string> Calls
    {
        get
        {
            // The login needs the id and password from the new account, so it starts inside that
            // answer. Only the login gets the done callback, and thus Await returns after both.
            // This runs anew each time the property is enumerated.
            Await(done => UserRestClient.CreateUser("Russet", account =>
            {
                DataStore.User.SetId(account.Id);
                DataStore.User.SetPassWord(account.Password);
                AppRestClient.Login(done, null);
            }, null));
            yield return Tell("a ranking arrives", done => PvpRestClient.GetPvpRanking(PvpClass.God, true, _ => done(), null));
            yield return Tell("all of the account is backed up", done => UserRestClient.UploadSaveData(done, null, false));
        }
    }

    ItemPatternBehaviourManager Road { get; }

    /// <summary>
    /// The file of the weapons lies in the folder, so it is closed before the folder is deleted.
    /// </summary>
    public void Dispose()
    {
        Web.UseNetwork();
        GameLoop.Stop();
        bareWeapons.Dispose();
        folder.Delete(recursive: true);
    }

    string Visit(string name, SceneName scene)
    {
        double seconds = 0, slowest = 0;
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(scene, true), FadeManager.FadeTime, true);
        // The list must be ready and the fade gone, since either alone can be true too early. A
        // frame counts for at least 1/60 s, as on a screen: one of 4 ms adds 16.7 ms, one of 30 ms
        // adds 30 ms.
        while (Scene.Find<CommonInfiniteScroll>() is not { IsInit: true } || Director.I.Object.Find("Overlay/Fade")!.IsActive)
            seconds += Math.Max(host.FrameSeconds, RunFrame());
        var middle = host.WindowSize / 2;
        for (int frame = 0; frame < FramesOfFling; frame++)
        {
            // Four flings of 30 frames each: the finger goes down 120 below the middle value,
            // moves by 60 a frame and lets go at +120 in the fifth frame. During the other 25
            // frames the list is left to itself.
            var finger = middle + new Vector2(0, frame % 30 * 60 - 120);
            switch (frame % 30)
            {
                case 0: InputFeed.Touch(0, finger); break;
                case < 4: InputFeed.MoveTouch(0, finger); break;
                case 4: InputFeed.EndTouch(0, finger); break;
            }
            slowest = Math.Max(slowest, RunFrame());
        }
        return string.Create(CultureInfo.InvariantCulture, $"{$"{name}, from the tap to its list",-44}{seconds,10:0.00} s; its slowest frame while flung {slowest * 1000:0.0} ms");
    }

    static string Tell(string name, Action<Action> call)
    {
        double slowest = Enumerable.Range(0, TimesAsked).Min(_ => Await(call));
        return string.Create(CultureInfo.InvariantCulture, $"{$"the slowest frame while {name}",-56}{slowest * 1000,7:0.0} ms  (at most 8 ms)");
    }

    /// <returns>The seconds of the slowest frame until the answer.</returns>
    static double Await(Action<Action> call)
    {
        // The call itself counts as the first frame, since its work would hold up the picture too.
        // If it answers at once, no frame runs at all. There is no time limit, so the call has to
        // invoke its callback in the end.
        bool isAnswered = false;
        long start = Stopwatch.GetTimestamp();
        call(() => isAnswered = true);
        double slowest = Stopwatch.GetElapsedTime(start).TotalSeconds;
        while (!isAnswered)
            slowest = Math.Max(slowest, RunFrame());
        return slowest;
    }

    static double RunFrame()
    {
        long start = Stopwatch.GetTimestamp();
        GameLoop.RunFrame();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
