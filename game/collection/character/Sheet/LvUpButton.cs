/*
 * Prices the next level whenever the sheet's data change, and on a press either tells what is
 * lacking or pays and raises the level. SetLvUpCost fills lvUpData and the four flags;
 * OnClickLvUp, GetMissing and LvUp only read them, so it has to run first. LvUp hands the costs
 * and the change to Grow on the shared manager, and starts light, sound and speech only if that
 * succeeds.
 */
namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Raises the hero by a level, and says beforehand what that takes.</summary>
public sealed class LvUpButton : CommonButton
{
    const string AnimationNameStart = "Start", AnimationNameNone = "None";

    /// <summary>At every so many levels the hero has something to say.</summary>
    const int SpeechInterval = 5;

    /// <summary>All about the cost; hidden at the highest level.</summary>
    [Field] SceneObject obj;

    [Field] Label lvUpCostText;
    [Field] CommonItemIcon lvUpItemIcon;

    /// <summary>The rank that the player still lacks.</summary>
    [Field] Label rankText;
    [Field] SceneObject rankObj;

    [Field] SceneObject lvMaxImage;
    [Field] Animator lvUpAnimator;
    [Field] GrowthLight light;
    [Field] HeroSpeech speech;

    CharaLevelUpData lvUpData;
    bool isMax, isUserRankEnough, isCostEnough, isItemEnough;

    static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    /// <summary>Looks anew at what the next level takes.</summary>
    public void SetLvUpCost()
    {
        var (master, user) = (Shown.CharacterData, Shown.UserCharacterData);
        // The highest level doesn't end the method: lvUpData is still read below, and isMax alone
        // hides the cost and turns the button to stone.
        isMax = CharacterLevelLimitDataManager.I.GetLevelUpData(master, user, out lvUpData);
        lvMaxImage.IsActiveSelf = isMax;
        obj.IsActiveSelf = !isMax;
        isUserRankEnough = DataStore.User.GetUserRank() >= lvUpData.UserRank;
        rankObj.IsActiveSelf = !isUserRankEnough;
        rankText.Text = isUserRankEnough ? "" : CharacterDetailSingleManager.Format("CharDetail", 15, lvUpData.UserRank);
        lvUpCostText.Text = Thousands.Write(lvUpData.Cost);
        isCostEnough = DataStore.User.GetTotalGold() >= lvUpData.Cost;
        ColorDefine.ShowEnough(lvUpCostText, isCostEnough);
        bool isNonItem = ItemPatternBehaviourManager.I.CheckIsNonItem(Item);
        lvUpItemIcon.SetActive(!isNonItem);
        isItemEnough = isNonItem || lvUpItemIcon.ShowNeed(Item);
        Get<ButtonLook>()!.SetStone(Shown.IsPunitiveForceSortieing || isMax || !isUserRankEnough || !isCostEnough || !isItemEnough);
    }

    public void OnClickLvUp()
    {
        if (Shown.RefuseIfAway())
            return;
        // Gold, items or rank may have changed without a change event since the last look, so the
        // flags are taken anew before they decide.
        SetLvUpCost();
        if (isMax)
            return;
        // Only the first lack in this order is answered: rank, item, gold. GetMissing names gold
        // too when both are short, so the shop is offered only when gold alone is.
        if (!isUserRankEnough)
            CharacterDetailSingleManager.Refuse(CharacterDetailSingleManager.Format("CharDetail", 14, lvUpData.UserRank));
        else if (!isItemEnough)
            CharacterDetailSingleManager.Refuse(GetMissing());
        else if (!isCostEnough)
            Shown.RefuseForGold();
        else
            LvUp();
    }

    /// <summary>Ends what is left of the last celebration.</summary>
    public void ClearlvUpAnime() => light.Clear();

    protected override void OnCreated()
    {
        base.OnCreated();
        SetClick(OnClickLvUp);
        Shown.OnDataChangeEvent += SetLvUpCost;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        lvUpAnimator.Play(AnimationNameNone);
        light.Hide();
    }

    ItemPatternData Item => new(Shown.CharacterData.LevelUpItemType, Shown.CharacterData.LevelUpItemId, lvUpData.ItemCount);

    void LvUp()
    {
        int level = Shown.UserCharacterData.Level + 1;
        var alliance = Shown.AllianceDefine;
        // With an interval of 10, reaching level 20 brings ApLvUp points and level 21 none. An
        // interval of 0 brings none either, and the check keeps the remainder from dividing by
        // zero.
        int points = alliance.ApLvInterval > 0 && level % alliance.ApLvInterval == 0 ? alliance.ApLvUp : 0;
        // Grow raises the change event before it returns, and SetLvUpCost then refills lvUpData.
        // After a success it holds the price of the level after this one, so the lines below go by
        // the local level.
        if (!Shown.Grow(
            [new(ItemType.Money, 0, lvUpData.Cost), Item], user => user.Level = level, points,
            () => DataStore.Mission.SaveJudgeData(MissionJudge.OnceCharacterLevelUp, level)))
            return;
        lvUpAnimator.Play(AnimationNameStart);
        light.Play();
        // Stopped first, so that quick presses start the sound afresh instead of layering it.
        Director.I.Sound.StopSe(SeDefine.CharacterLevelUp);
        Director.I.Sound.PlaySe(SeDefine.CharacterLevelUp);
        if (level % SpeechInterval == 0)
            speech.Say("HeroLevelUp", Shown.CharacterData.Id);
    }

    string GetMissing()
    {
        string missing = CharacterDetailSingleManager.Format("CommonList", 2, ItemPatternBehaviourManager.I.GetItemName(Item));
        // The item is known to be short here, as OnClickLvUp asks only then; gold is joined to its
        // name before the sentence is built around both.
        if (!isCostEnough)
            missing = CharacterDetailSingleManager.Format("CommonList", 0, missing, CharacterDetailSingleManager.Format(
                "CommonList", 2, Localization.GetText(LocalizeSheet.Define, "ItemTypeList", (int)ItemType.Money)));
        return CharacterDetailSingleManager.Format("CommonList", isCostEnough ? 20 : 8, CharacterDetailSingleManager.Format("CharDetail", 12, missing));
    }
}
