/*
 * Times the screens for weapons after the stock has grown by Define.MaxWeapon. The constructor
 * sets up the store, the player and the weapons; the work itself happens while Lines is walked.
 * Its order matters: each scene is opened by one line and used by those after it, first the deck,
 * then the market, then the feeding. Only the work handed to Bench.Time counts, not the
 * preparation around it.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;
using Tessaron.Weapon.WeaponUp.WeaponPowerUp;
using Tessaron.Weapon.WeaponUp.WeaponSale;

/// <summary>A basket is filled, and a weapon fed, beside as many weapons as a player can keep.</summary>
sealed class BasketBench : IDisposable
{
    const int WeaponsInView = 20;
    const float FlingSpeed = 12_000;

    readonly PassingGame game = new();

    public BasketBench()
    {
        Template.Find("weapons/Store").Create();
        NewPlayer.Create();
        GiveWeapons(Define.MaxWeapon);
    }

    /// <summary>What is done, and how long it takes; of a motion, how long its slowest frame takes.</summary>
    public IEnumerable<string> Lines
    {
        get
        {
            yield return Tell("a basket opens beside 1,800 weapons", Bench.Time(() => Open(SceneName.DeckEdit, () => WeaponDeckManager.I.Stock.WeaponList != null)));
            // Taken only now, since the deck's manager and its list of weapons are there once the
            // scene has opened.
            var stock = WeaponDeckManager.I.Stock;
            var list = stock.Object.GetBelow<VisibilityScroll>()!;
            // All pictures are loaded once, and the code has warmed up.
            for (int weapon = 0; weapon < Define.MaxWeapon; weapon += WeaponsInView)
            {
                // Goes twenty weapons further each time and runs a frame there, so the fling below
                // meets nothing for the first time.
                list.SetPositionByIndex(weapon);
                GameLoop.RunFrame();
            }
            yield return Tell("  a frame while they are flung", Fling(list.Scroll));
            yield return Tell("  only swords are shown", Bench.Time(() => stock.SetTypeFilter(WeaponType.Sword)));
            yield return Tell("  all are shown again", Bench.Time(() => stock.SetTypeFilter(WeaponType.None)));
            yield return Tell("  they are sorted", Bench.Time(() => stock.OnClickSortButton((int)WeaponSortType.MagicSkill)));
            yield return Tell("the market opens with as many", Bench.Time(() => Open(SceneName.WeaponSale, () => WeaponUpManager.I.Stock.WeaponList != null)));
            yield return Tell("  a frame while they are flung", Fling(WeaponUpManager.I.Stock.Object.GetBelow<VisibilityScroll>()!.Scroll));
            yield return Tell("  fifty are sold", MeasureSale(Scene.Find<WeaponSaleUpManager>()!));
            yield return Tell("weapons are fed beside as many", Bench.Time(() => Open(SceneName.WeaponPowerUp, () => WeaponUpManager.I.Stock.WeaponList != null)));
            yield return Tell("  one eats twenty others", MeasureMeal(Scene.Find<WeaponPowerUpManager>()!));
        }
    }

    public void Dispose() => game.Dispose();

    /// <summary>Of all kinds.</summary>
    public static void GiveWeapons(int count)
    {
        var store = WeaponBehaviourManager.I;
        int[] kinds = [.. store.WeaponDataList!.Where(row => row.Id < WeaponBehaviourManager.StartIdDummy).Select(row => row.Id)];
        // Goes round the kinds, starting from the number already in stock: with 3 kinds and 5
        // weapons the next ones get kinds 2, 0 and 1. The table must be loaded and hold at least
        // one kind, or the remainder would divide by zero.
        store.CreateWeaponByIdMulti([.. Enumerable.Range(store.GetWeaponStockCount(), count).Select(number => kinds[number % kinds.Length])], false);
    }

    static string Tell(string name, double milliseconds) => string.Create(CultureInfo.InvariantCulture, $"{name,-44}{milliseconds,9:0.000} ms");

    static void Open(SceneName scene, Func<bool> isReady)
    {
        var loading = Scene.Load(scene.ToString());
        // The readiness is asked only after the load has completed, so isReady may use managers
        // that come with the scene. Completion alone isn't enough, as the lists may be filled some
        // frames later.
        while (!loading.IsCompleted || !isReady())
            GameLoop.RunFrame();
    }

    static double MeasureSale(WeaponSaleUpManager market)
    {
        // Chosen before the clock starts, so only the sale is timed. A shorter list simply gives
        // fewer weapons, and ToList takes the choice before the first one is added.
        WeaponUpManager.I.Stock.WeaponList!.Take(WeaponSaleUpManager.LimitCount).ToList().ForEach(WeaponUpManager.I.AddMaterialList);
        return Bench.Time(market.SaleUp);
    }

    static double MeasureMeal(WeaponPowerUpManager screen)
    {
        var stock = WeaponUpManager.I.Stock;
        // The eater is the first weapon below its highest level; there must be one, as the result
        // isn't checked for null.
        screen.OnClickStockWeapon(stock.WeaponBtnList.Find(button => !screen.CheckMaxLv(button.UserWeapon!))!);
        WeaponCommonManager.I.HideFlyingIcon();
        screen.OnClickAutoAdd(stock.WeaponList!);
        // Only the meal is timed; choosing the eater and its food came before.
        return Bench.Time(() => screen.PowerUp());
    }

    /// <summary>Away from the nearer end.</summary>
    static double Fling(ScrollView list)
    {
        double slowest = 0;
        // A position above 0.5 gets a positive speed and any other a negative one, which leaves
        // the longer way to go.
        list.Velocity = new Vector2(0, list.VerticalPosition > 0.5f ? FlingSpeed : -FlingSpeed);
        // Runs until the list has come to rest and keeps the longest single frame, not the sum.
        while (list.Velocity != Vector2.Zero)
            slowest = Math.Max(slowest, Bench.Time(GameLoop.RunFrame));
        return slowest;
    }
}
