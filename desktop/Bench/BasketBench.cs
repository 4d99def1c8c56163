namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;
using Tessaron.Weapon.WeaponUp.WeaponPowerUp;
using Tessaron.Weapon.WeaponUp.WeaponSale;

/// <summary>A basket is filled, and a weapon fed, beside as many weapons as a player can keep.</summary>
sealed class BasketBench : IDisposable
{
    const int WeaponsInView = 20;
    const float FlingSpeed = 12_000;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tessaron-bench-");

    public BasketBench()
    {
        GameLoop.Start(new HeadlessHost());
        GameStart.Prepare(folder.FullName);
        var store = Template.Find("weapons/Store").Create().Get<WeaponBehaviourManager>()!;
        NewPlayer.Create();
        int[] kinds = [.. store.WeaponDataList!.Where(row => row.Id < WeaponBehaviourManager.StartIdDummy).Select(row => row.Id)];
        store.CreateWeaponByIdMulti([.. Enumerable.Range(store.GetWeaponStockCount(), Define.MaxWeapon).Select(number => kinds[number % kinds.Length])], false);
    }

    /// <summary>What is done, and how long it takes; of a motion, how long its slowest frame takes.</summary>
    public IEnumerable<string> Lines
    {
        get
        {
            yield return Tell("a basket opens beside 1,800 weapons", Measure(() => Open(SceneName.DeckEdit, () => WeaponDeckManager.I.Stock.WeaponList != null)));
            var stock = WeaponDeckManager.I.Stock;
            var list = stock.Object.GetBelow<VisibilityScroll>()!;
            // All pictures are loaded once, and the code has warmed up.
            for (int weapon = 0; weapon < Define.MaxWeapon; weapon += WeaponsInView)
            {
                list.SetPositionByIndex(weapon);
                GameLoop.RunFrame();
            }
            yield return Tell("  a frame while they are flung", Fling(list.Scroll));
            yield return Tell("  only swords are shown", Measure(() => stock.SetTypeFilter(WeaponType.Sword)));
            yield return Tell("  all are shown again", Measure(() => stock.SetTypeFilter(WeaponType.None)));
            yield return Tell("  they are sorted", Measure(() => stock.OnClickSortButton((int)WeaponSortType.MagicSkill)));
            yield return Tell("the market opens with as many", Measure(() => Open(SceneName.WeaponSale, () => WeaponUpManager.I.Stock.WeaponList != null)));
            yield return Tell("  a frame while they are flung", Fling(WeaponUpManager.I.Stock.Object.GetBelow<VisibilityScroll>()!.Scroll));
            yield return Tell("  fifty are sold", MeasureSale(Scene.Find<WeaponSaleUpManager>()!));
            yield return Tell("weapons are fed beside as many", Measure(() => Open(SceneName.WeaponPowerUp, () => WeaponUpManager.I.Stock.WeaponList != null)));
            yield return Tell("  one eats twenty others", MeasureMeal(Scene.Find<WeaponPowerUpManager>()!));
        }
    }

    public void Dispose()
    {
        GameLoop.Stop();
        Storage.Files.Dispose();
        folder.Delete(recursive: true);
    }

    static string Tell(string name, double milliseconds) => string.Create(CultureInfo.InvariantCulture, $"{name,-44}{milliseconds,9:0.000} ms");

    static void Open(SceneName scene, Func<bool> isReady)
    {
        var loading = Scene.Load(scene.ToString());
        while (!loading.IsCompleted || !isReady())
            GameLoop.RunFrame();
    }

    static double MeasureSale(WeaponSaleUpManager market)
    {
        WeaponUpManager.I.Stock.WeaponList!.Take(WeaponSaleUpManager.LimitCount).ToList().ForEach(WeaponUpManager.I.AddMaterialList);
        return Measure(market.SaleUp);
    }

    static double MeasureMeal(WeaponPowerUpManager screen)
    {
        var stock = WeaponUpManager.I.Stock;
        screen.OnClickStockWeapon(stock.WeaponBtnList.Find(button => !screen.CheckMaxLv(button.UserWeapon!))!);
        WeaponCommonManager.I.HideFlyingIcon();
        screen.OnClickAutoAdd(stock.WeaponList!);
        return Measure(() => screen.PowerUp());
    }

    /// <summary>Away from the nearer end.</summary>
    static double Fling(ScrollView list)
    {
        double slowest = 0;
        list.Velocity = new Vector2(0, list.VerticalPosition > 0.5f ? FlingSpeed : -FlingSpeed);
        while (list.Velocity != Vector2.Zero)
            slowest = Math.Max(slowest, Measure(GameLoop.RunFrame));
        return slowest;
    }

    static double Measure(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
