namespace Tessaron.Gacha.WeaponGacha;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shows which weapons fell from the bough.</summary>
public sealed class WeaponGachaManager : SingletonComponent<WeaponGachaManager>
{
    [Field] SingleWeaponGachaResultDialog singleResultDialog;
    [Field] MultiWeaponGachaResultDialog multiResultDialog;

    HashSet<int> weaponBookIdList = [];

    static GachaCommonManager Shakes => GachaCommonManager.I;

    /// <summary>Called before the finds are the player's.</summary>
    public void RecordWeaponBookIdList() => weaponBookIdList = [.. DataStore.Weapon.GetWeaponBookDatas().Select(entry => entry.Id)];

    /// <summary>Whether the player never had one before this shake.</summary>
    public bool CheckWeaponIsNew(int weaponId) => !weaponBookIdList.Contains(weaponId);

    /// <param name="index">The banner's place in the list, to shake it again.</param>
    public void PalySingleGachaSkeleton(UserWeaponData weapon, int index) =>
        Shakes.PalySingleGachaSkeleton(GachaType.Weapon, () => singleResultDialog.SetDataAndOpen(weapon, index));

    /// <param name="weapons">In the order in which they were drawn.</param>
    public void PalyMultiGachaSkeleton(IReadOnlyList<UserWeaponData> weapons) => Shakes.PalyMultiGachaSkeleton(GachaType.Weapon, () =>
    {
        multiResultDialog.OpenOneByOne(weapons);
        Shakes.SkipButton.SetClick(multiResultDialog.OpenOnSkipOneByOne);
    });

    /// <summary>The find before goes at once when the player shakes again.</summary>
    public void HideSingleResultDialog() => singleResultDialog.HideDialog();
}
