/*
 * Times the weapon draw, first as a mere show and then as a real purchase by a player with a full
 * store. ShakeWeapons plays the show for given weapons and measures its three parts. SayYes and
 * EndShake then buy ten and skip to the end, in turns, because each purchase needs the result
 * dialog of the one before to be closed. Lines runs step by step as it is enumerated, and signs in
 * a new user before the scene is loaded.
 */
namespace Tessaron.Desktop;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gacha;
using Tessaron.Gacha.WeaponGacha;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>Boughs are shaken, and all finds are looked at until ten of them stand in rows.</summary>
sealed class FindBench : IDisposable
{
    /// <summary>A great find, seconds for its petals, and the rows.</summary>
    const int FramesOfFind = 400, FramesOfRows = 200;

    const int Gems = 10_000;

    readonly PassingGame game = new();

    public FindBench()
    {
        // The master tables must be in the store before Lines reads weapons from it.
        foreach (string table in ContentTables.FileNames)
            DataStore.Download.UpdateMaster(table, ContentTables.ToJson(table));
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
    }

    public IEnumerable<string> Lines
    {
        get
        {
            bool isIn = false;
            UserRestClient.CreateUser("Russet", account =>
            {
                DataStore.User.SetId(account.Id);
                DataStore.User.SetPassWord(account.Password);
                AppRestClient.Login(() => isIn = true, null);
            }, null);
            Frames.WaitFor(() => isIn);
            _ = Scene.Load("Gacha");
            Frames.WaitFor(() => IsReady("Multi"));
            // Ten weapons that haven't evolved, the rarest first, so weapons[0] is among the
            // rarest there are.
            int[] weapons = [.. DataStore.Weapon.LoadMaster().Where(row => row.EvolutionCount == 0).OrderByDescending(row => row.Rarity).Select(row => row.Id).Take(10)];
            // Without a window frames wait for what is loaded beside them, so everything is seen once before.
            ShakeWeapons(weapons);
            var (draw, find, rows) = ShakeWeapons(weapons);
            yield return Frames.Tell("the slowest frame while a bough is shaken", draw, "ms", 8);
            yield return Frames.Tell("the slowest frame of a Legendary find", find, "ms", 8);
            yield return Frames.Tell("the slowest frame while ten finds hop in", rows, "ms", 8);
            // From here on the store holds as many weapons as Define.MaxWeapon, all copies of one.
            WeaponBehaviourManager.I.CreateWeaponByIdMulti([.. Enumerable.Repeat(weapons[0], Define.MaxWeapon)], isDebug: false);
            Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
            // The first purchase is made without measuring; the second gives the slowest frame,
            // the third the time until the shake.
            SayYes();
            EndShake();
            SayYes();
            yield return Frames.Tell("ten finds are settled beside 1,800 weapons", Slowest(() => IsShaken), "ms", 16);
            EndShake();
            SayYes();
            yield return Frames.Tell("from yes to the first shake", Frames.WaitFor(() => IsShaken), "s", 0.4);
        }
    }

    public void Dispose() => game.Dispose();

    static (double Draw, double Find, double Rows) ShakeWeapons(int[] ids)
    {
        WeaponGachaManager.I.PalyMultiGachaSkeleton(WeaponBehaviourManager.I.CreateWeaponByIdMulti([.. ids], isDebug: false));
        // The shake counts until the find becomes active; the frames after that belong to the
        // find.
        double draw = Slowest(() => WeaponGachaManager.I.Object.Find("WeaponFind")!.IsActive);
        double find = Frames.Slowest(FramesOfFind);
        GachaCommonManager.I.SkipButton.ClickCallback!();
        double rows = Frames.Slowest(FramesOfRows);
        Scene.Find<MultiWeaponGachaResultDialog>()!.CloseDialog();
        Frames.Slowest(FramesOfRows);
        return (draw, find, rows);
    }

    static bool IsShaken => GachaCommonManager.I.SkipButton.Object.IsActive;

    /// <summary>To ten shakes of the first bough.</summary>
    static void SayYes()
    {
        Scene.Find<GachaMultiButton>()!.OnMultiGacha();
        // The question opened last is the last child, and its button 1 agrees. No frame runs in
        // between, so it must be there as soon as OnMultiGacha returns.
        Director.I.Object.Find("Overlay/Dialogs")!.Children[^1].Get<StandardCommonDialog>()!.GetButton(1)!.ClickCallback!();
    }

    static void EndShake()
    {
        Frames.WaitFor(() => IsShaken);
        // Here the first click comes during the shake, so it takes two to reach the rows;
        // ShakeWeapons clicks once, as its find is already shown.
        GachaCommonManager.I.SkipButton.ClickCallback!();
        GachaCommonManager.I.SkipButton.ClickCallback!();
        Frames.Slowest(FramesOfRows);
        Scene.Find<MultiWeaponGachaResultDialog>()!.CloseDialog();
        Frames.Slowest(FramesOfRows);
    }

    /// <summary>
    /// Checks before each frame, so it returns 0 if the condition holds at the start.
    /// </summary>
    static double Slowest(Func<bool> isDone)
    {
        double slowest = 0;
        while (!isDone())
            slowest = Math.Max(slowest, Frames.Slowest(1));
        return slowest;
    }

    static bool IsReady(string button) => ScriptTarget.Find(button) != null;
}
