/*
 * Plants one seed at a time in the shown hero and pays for it with gold and seeds. SetData picks
 * the value and has to come first; SetView draws counts and price from
 * CharacterDetailSingleManager and settles isResetSeed. The ok button runs Plant, which refreshes,
 * tests gold and room, pays through Grow and draws again. While the dialog is open, closing the
 * shop also redraws it.
 */
namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A pot with ten places for seeds; each seed raises a value of the hero for good.</summary>
public sealed class StatusUpDialog : CommonDialog
{
    [Field] CommonButton okButton;
    [Field] Label upCostText, upTimesText;
    [Field] CommonItemIcon itemIcon;
    [Field] StatusUpBar statusUpBar;

    /// <summary>Stands for all that goes with one more seed, once there is room for none.</summary>
    [Field] SceneObject maxImage, maxHideObj;

    /// <summary>Says that a seed goes first that was taken back from a hero.</summary>
    [Field] SceneObject resetSeedTips;

    /// <summary>What has grown in each place of the pot.</summary>
    [Field] List<SceneObject> sprouts;

    SeedStatus seedStatus;
    bool isResetSeed;

    static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    int Cost => Shown.GetStatusUpUseCost(seedStatus);

    public void SetData(SeedStatus seedStatus)
    {
        this.seedStatus = seedStatus;
        SetView();
        statusUpBar.SetStatus(Shown.CharacterData, seedStatus);
    }

    public void SetView()
    {
        int count = Shown.GetStatusUpCount(seedStatus), need = Shown.GetStatusUpUseItemCount();
        long returned = Shown.GetResetSeedCount(seedStatus), stock = Shown.GetSeedCount(seedStatus) + returned;
        bool isMax = count >= CharacterDetailSingleManager.StatusUpMaxTimes;
        // One planting pays with one kind of seed, so the returned ones must cover the whole need.
        // With a need of 3, 2 returned and 5 fresh, the fresh ones are used.
        isResetSeed = returned >= need;
        itemIcon.ShowNeed(new(CharacterDetailSingleManager.SeedItemType, Shown.GetStatusUpItemId(seedStatus), need));
        itemIcon.SetCountAndStockCount(stock, need);
        itemIcon.ShowEnough(stock >= need);
        upTimesText.Text = string.Create(CultureInfo.InvariantCulture, $"Lv. {count}/{CharacterDetailSingleManager.StatusUpMaxTimes}");
        upCostText.Text = Thousands.Write(Cost);
        ColorDefine.ShowEnough(upCostText, DataStore.User.GetTotalGold() >= Cost);
        for (int i = 0; i < sprouts.Count; i++)
            sprouts[i].IsActiveSelf = i < count;
        maxImage.IsActiveSelf = isMax;
        maxHideObj.IsActiveSelf = okButton.Object.IsActiveSelf = !isMax;
        // Only missing seeds are named here; missing gold is turned away in Plant.
        Shown.SetCanGrow(okButton, stock >= need ? null : ItemPatternBehaviourManager.I.GetItemName(CharacterDetailSingleManager.SeedItemType, Shown.GetStatusUpItemId(seedStatus)));
        resetSeedTips.IsActiveSelf = isResetSeed && !isMax;
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        // Gold or seeds may have changed in the shop, so price, stock and button are drawn again.
        Shown.Header.ShopCloseEvent += SetView;
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        // Pairs with the subscription in OpenDialog; without it, each reopening would add one more
        // redraw per closing of the shop.
        Shown.Header.ShopCloseEvent -= SetView;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.SetClick(Plant);
    }

    void Plant()
    {
        if (Shown.RefuseIfAway())
            return;
        // Settles isResetSeed from the present stock, as it decides below which seed is paid and
        // whether points and missions count.
        SetView();
        if (DataStore.User.GetTotalGold() < Cost)
        {
            Shown.RefuseForGold();
            return;
        }
        // The count after this planting. The callback writes this fixed number instead of adding
        // to what it finds, and a full pot ends here before anything is paid.
        int count = Shown.GetStatusUpCount(seedStatus) + 1;
        if (count > CharacterDetailSingleManager.StatusUpMaxTimes)
            return;
        var seed = isResetSeed
            ? new ItemPatternData(CharacterDetailSingleManager.ResetSeedType, Shown.GetResetSeedId(seedStatus), Shown.GetStatusUpUseItemCount())
            : new ItemPatternData(CharacterDetailSingleManager.SeedItemType, Shown.GetStatusUpItemId(seedStatus), Shown.GetStatusUpUseItemCount());
        // Gold is due for either kind of seed, but a returned one brings no alliance points and no
        // mission progress.
        if (!Shown.Grow(
            [new(ItemType.Money, 0, Cost), seed], user => CharacterDetailSingleManager.SetStatusUpCount(user, seedStatus, count),
            isResetSeed ? 0 : Shown.AllianceDefine.ApStatusUp, isResetSeed ? null : () => CountMissions(count)))
            return;
        SetView();
        // Comes after Grow, so that the bar counts up to the raised value.
        statusUpBar.SetUpView(Shown.CharacterData, seedStatus);
        Director.I.Sound.PlaySe(SeDefine.BigButtonOK);
    }

    /// <summary>Seeds that were planted before don't count again.</summary>
    void CountMissions(int count)
    {
        // The first mission gets the total for this value, so the fourth seed reports 4; the one
        // after it gets 1 per planting.
        DataStore.Mission.SaveJudgeData(seedStatus switch
        {
            SeedStatus.Hp => MissionJudge.OnceCharacterMaxHpUp,
            SeedStatus.Attack => MissionJudge.OnceCharacterMaxAttackUp,
            _ => MissionJudge.OnceCharacterMaxLuckUp,
        }, count);
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceCharacterPowerUpCount, 1);
    }
}
