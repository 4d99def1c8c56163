/*
 * Gives the hero's planted seeds back as items at the price of one sieve. CheckData runs when the
 * hero's data change, shows or hides the button and keeps the answer in isCanReset for
 * OnClickButton. The click only asks; TakeBack, passed to the dialog as a callback, does the work
 * through one call of Grow.
 */
namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Takes all seeds back out of the hero. It is only there when there is something to take back, and something to do it with.</summary>
public sealed class SeedResetButton : CommonButton
{
    static readonly SeedStatus[] seeds = [SeedStatus.Hp, SeedStatus.Attack, SeedStatus.Luck];

    [Field] SceneObject obj;
    [Field] CommonItemIcon itemIcon;

    bool isCanReset;

    /// <summary>
    /// The quantity is both the price and the least stock for which the button shows.
    /// </summary>
    static readonly ItemPatternData sieve = new(ItemType.Expend, (int)ItemKind.SeedResetMachine, 1);

    static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    public void CheckData()
    {
        var items = ItemPatternBehaviourManager.I;
        long stock = items.GetStockCount(sieve);
        isCanReset = stock >= sieve.Quantity && seeds.Any(seed => Shown.GetStatusUpCount(seed) > 0);
        obj.IsActiveSelf = isCanReset;
        if (!isCanReset)
            return;
        itemIcon.SetImageByTypePath(sieve.Type, items.GetIconPath(sieve));
        itemIcon.SetCountViewOne(stock, "{0}");
    }

    public void OnClickButton()
    {
        if (!isCanReset || Shown.RefuseIfAway())
            return;
        Director.I.Dialog.OpenDialog(
            CharacterDetailSingleManager.Text("CommonList", 7), CharacterDetailSingleManager.Text("CharaSeedReset", 0),
            Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null, Localization.GetText(LocalizeSheet.Common, "CommonList", 7), TakeBack).WarnOfLoss();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetClick(OnClickButton);
        Shown.OnDataChangeEvent += CheckData;
    }

    void TakeBack()
    {
        var items = ItemPatternBehaviourManager.I;
        // Has to be gathered before Grow, whose callback sets the counts to 0. A hero with 3 seeds
        // for Hp and 2 for luck gets two entries, of 3 and 2, and none for attack.
        List<ItemPatternData> returned =
        [.. seeds.Where(seed => Shown.GetStatusUpCount(seed) > 0)
            .Select(seed => new ItemPatternData(CharacterDetailSingleManager.ResetSeedType, Shown.GetResetSeedId(seed), Shown.GetStatusUpCount(seed)))];
        // With nothing to return, Grow is not called and no sieve is spent. Sound and reward
        // follow only when Grow has succeeded.
        if (returned.Count == 0 || !Shown.Grow([sieve], user =>
        {
            foreach (var seed in seeds)
                CharacterDetailSingleManager.SetStatusUpCount(user, seed, 0);
            items.AddItemToUser(returned);
        }, 0, null))
            return;
        Director.I.Sound.PlaySe(SeDefine.BigButtonOK);
        Director.I.Dialog.OpenDialog(
            null, CharacterDetailSingleManager.Text("CharaSeedReset", 1), Localization.GetText(LocalizeSheet.Common, "CommonList", 13),
            () => items.OpenRewardDailog(returned, null, null, false));
    }
}
