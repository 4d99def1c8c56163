namespace Tessaron.Gacha.WeaponGacha;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>Shows which weapons fell from the bough.</summary>
public sealed class WeaponGachaManager : SingletonComponent<WeaponGachaManager>
{
    IReadOnlyCollection<int> weaponBookIdList = [];

    static GachaCommonManager Shakes => GachaCommonManager.I;

    /// <summary>Called before the finds are the player's.</summary>
    public void RecordWeaponBookIdList() => weaponBookIdList = [.. DataStore.Weapon.GetWeaponBookDatas().Select(entry => entry.Id)];

    /// <summary>Whether the player never had one before this shake.</summary>
    public bool CheckWeaponIsNew(int weaponId) => !weaponBookIdList.Contains(weaponId);

    /// <param name="index">The banner's place in the list, to shake it again.</param>
    public void PalySingleGachaSkeleton(UserWeaponData weapon, int index) => Shakes.PalySingleGachaSkeleton(GachaType.Weapon, Finish);

    /// <param name="weapons">In the order in which they were drawn.</param>
    public void PalyMultiGachaSkeleton(IReadOnlyList<UserWeaponData> weapons) => Shakes.PalyMultiGachaSkeleton(GachaType.Weapon, Finish);

    /// <summary>The find before goes at once when the player shakes again.</summary>
    public void HideSingleResultDialog() { }

    // To come: the finds. When the player has seen them, all this happens.
    static void Finish()
    {
        Shakes.EndGachaSkeleton();
        if (GachaTutorialManager.I.IsDidStep4)
            GachaTutorialManager.I.Step6();
        Shakes.CheckPresentToOpenDialog();
    }
}
