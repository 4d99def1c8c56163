namespace Tessaron.Desktop;

using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Weapon;

/// <summary>Gives the player ten other weapons before each climb, as a bough would.</summary>
sealed class ClimbWeapons
{
    const string Bough = "1";
    const int Ten = 10;

    GachaData? bough;
    bool isDue, isAsked;

    /// <summary>The next time the menu stands, there are others.</summary>
    public void Shake() => isDue = true;

    /// <summary>Whether the player may go on. In the menu he waits for his weapons.</summary>
    public bool HasFallen()
    {
        if (!isDue || Scene.IsChanging || !Scene.IsLoaded("MainMenu") || MainMenuAsyncManager.IsUnderWay)
            return true;
        if (bough != null)
            Deal(WeaponBehaviourManager.I, bough);
        else if (!isAsked)
            AppRestClient.GetGachaData(Bough, data => bough = data, onError: null);
        isAsked = true;
        return !isDue;
    }

    void Deal(WeaponBehaviourManager store, GachaData bough)
    {
        isDue = false;
        store.DeleteWeapons([.. store.UserWeaponDataList.Where(weapon => !weapon.IsDummy).Select(weapon => weapon.Index)]);
        float[] rates = bough.GetRates(count: 0);
        var lists = bough.GetLists();
        var drawn = Enumerable.Range(1, Ten).Select(shot => Pick(shot == Ten ? bough.ExtraIdList! : lists[GachaOdds.ChooseStars(rates, RandomGenerator.Global)]));
        store.CreateWeaponByIdMulti([.. drawn.Select(int.Parse)], isDebug: false);
    }

    static string Pick(List<string> ids) => ids[RandomGenerator.Global.Range(0, ids.Count)];
}
