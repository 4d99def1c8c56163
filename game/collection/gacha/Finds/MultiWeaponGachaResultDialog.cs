/*
 * Leads the player through the weapons of a multiple shake, first singly and then in a grid.
 * OpenOneByOne keeps the list and starts the base class's loading; after that the base calls
 * ShowFind with rising indexes, and ShowAll at the end or on a skip. Count, ShowFind and ShowAll
 * all read resultList, so it must not change while the finds are shown.
 */
namespace Tessaron.Gacha.WeaponGacha;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;

/// <summary>All weapons of one shake.</summary>
public sealed class MultiWeaponGachaResultDialog : GachaResultDialog
{
    [Field] WeaponOneByOneResultDialog oneByOneResultDialog;
    [Field] GachaGrid grid;

    IReadOnlyList<UserWeaponData> resultList = [];

    protected override int Count => resultList.Count;
    protected override OneByOneResultDialog OneByOne => oneByOneResultDialog;
    protected override bool IsStill => grid.IsStill;

    /// <param name="weapons">In the order in which they were drawn.</param>
    public void OpenOneByOne(IReadOnlyList<UserWeaponData> weapons)
    {
        resultList = weapons;
        ShowOneByOne(GachaMode.Multi, resources =>
        {
            foreach (var weapon in weapons)
                resources.RegisterListWeapon(Master(weapon).ImageName, null);
        });
    }

    /// <summary>
    /// Of three weapons the one at index 2 is the last, and no further husk waits behind it.
    /// </summary>
    protected override void ShowFind(int index) => oneByOneResultDialog.SetDataAndOpen(resultList[index], isLast: index == Count - 1);

    protected override void ShowAll()
    {
        SetTitle("Gacha_Weapons", Count);
        grid.Show([.. resultList.Select(weapon => Master(weapon).Rarity)], (tile, index) => tile.GetBelow<WeaponClickButton>()!.SetWeaponData(resultList[index]));
    }

    protected override void OnSeen()
    {
        // IsDidStep4 is set by the lesson's fourth step, so other shakes pass this by. The lesson
        // moves on before the base looks for presents.
        if (GachaTutorialManager.I.IsDidStep4)
            GachaTutorialManager.I.Step6();
        base.OnSeen();
    }

    protected override void Share() => ShareAll();

    static WeaponData Master(UserWeaponData weapon) => WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId);
}
