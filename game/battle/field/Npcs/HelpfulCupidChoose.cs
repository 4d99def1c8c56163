/*
 * Lays out several slots, each of which heals the hero or grants a boon, and carries out the one
 * the player confirms. Initialize wires the buttons, and SelectStart then fills the slots, opens
 * the panel and marks a first choice. Each tap goes through SelectSpecialUpSkill, which keeps the
 * choice in chooseIndex; ChooseEnd reads it, gives the prize, saves and closes. Throughout, a
 * chosen slot without a boon means healing.
 */
namespace Tessaron.Battle;

using System.Globalization;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;

/// <summary>Somebody heals the hero, or gives a boon to whoever needs no healing.</summary>
public sealed class HelpfulCupidChoose : SkillChooseEvent
{
    const float RecoveryRate = 0.3f;
    const int MiddleSlot = 1;

    [Field] Animator helpfulCupidAnimator;
    [Field] Label recoveryText;
    [Field] SkillDetailUI skillDetailUI;
    [Field] List<HelpfulCupidSelectSlot> helpfulCupidSelectSlotList;
    [Field] BattleButton okButton;
    [Field] SceneObject background, weaponCountGroupParent;

    PlayerObject playerObject = null!;
    SpecialSkillManager specialSkillManager = null!;
    BattlePanel panel = null!;
    Action? endCallback;
    int chooseIndex;

    public override SceneObject Background => background;
    public override SceneObject WeaponCountGroupParent => weaponCountGroupParent;

    HelpfulCupidSelectSlot ChooseSelectSlot => helpfulCupidSelectSlotList[chooseIndex];

    public void Initialize(PlayerObject playerObject, SpecialSkillManager specialSkillManager, Action callback)
    {
        (this.playerObject, this.specialSkillManager, endCallback) = (playerObject, specialSkillManager, callback);
        for (int i = 0; i < helpfulCupidSelectSlotList.Count; i++)
        {
            // The loop shares one i among all its lambdas, which would read Count by the time of a
            // tap; the copy keeps each slot's own index.
            int number = i;
            helpfulCupidSelectSlotList[i].Initialize(() => SelectSpecialUpSkill(number));
        }
        okButton.SetClick(ChooseEnd);
    }

    /// <summary>In some worlds nobody is healed.</summary>
    public void ChangeNpcRecoveryToSkill() => helpfulCupidSelectSlotList.ForEach(slot => slot.IsHeartSlot = false);

    public void SelectStart()
    {
        // The cast cuts off the fraction: with a rate of 1 and 505 hit points, 151.5 becomes 151.
        int heal = (int)(playerObject.RecoveryAmountRate * playerObject.MaxHitPoint * RecoveryRate);
        recoveryText.Text = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Battle, "HelpfulCupidRecoveryText", -1), heal);
        var offered = new List<SpecialSkillData>();
        foreach (var slot in helpfulCupidSelectSlotList)
        {
            // Boons already laid out go along with each further draw, and the list grows as the
            // slots are filled.
            var skill = slot.IsHeartSlot ? null : specialSkillManager.GetRandomSpecialSkillData(offered);
            if (skill != null)
                offered.Add(skill);
            // A slot that neither heals nor got a boon is hidden. That is why ChooseEnd may take a
            // missing boon to mean healing.
            slot.Object.IsActiveSelf = slot.IsHeartSlot || skill != null;
            slot.Setup(skill, heal);
        }
        int first = ChooseFirst();
        if (first < 0)
        {
            // With no slot to show, the panel is never opened, so the callback has to be called
            // here instead of by closing it.
            endCallback?.Invoke();
            return;
        }
        panel.Open(BattlePanel.FadeIn);
        SelectSpecialUpSkill(first);
    }

    public void SelectSpecialUpSkill(int number)
    {
        chooseIndex = number;
        foreach (var slot in helpfulCupidSelectSlotList)
            slot.SetChosen(slot == ChooseSelectSlot);
        var skill = ChooseSelectSlot.SpecialSkillData;
        SetSkillData(skill);
        // The healing text and the boon's details exclude each other; just one of them is visible.
        recoveryText.Object.IsActiveSelf = skill == null;
        skillDetailUI.Object.IsActiveSelf = skill != null;
        if (skill != null)
            skillDetailUI.SetSkillData(skill);
    }

    public void ChooseEnd()
    {
        if (ChooseSelectSlot.SpecialSkillData is { } skill)
            specialSkillManager.SetEarnedSkill(skill);
        else
        {
            BattleUtility.I.Sound.PlaySe(SeDefine.GettingTreasureChest);
            playerObject.Recovery(playerObject.MaxHitPoint * RecoveryRate);
        }
        // The prize is already given at this point, so the save contains it even if the game ends
        // while the panel fades.
        BattleUtility.I.SaveSuspendData();
        panel.Close(BattlePanel.FadeOut, endCallback);
    }

    protected override void OnCreated() => panel = new(this, helpfulCupidAnimator);

    protected override void OnDestroyed()
    {
        panel.Clear();
        endCallback = null;
    }

    /// <summary>The middle one, unless it is missing; -1 if all are.</summary>
    int ChooseFirst() =>
        helpfulCupidSelectSlotList[MiddleSlot].Object.IsActiveSelf ? MiddleSlot : helpfulCupidSelectSlotList.FindIndex(slot => slot.Object.IsActiveSelf);
}
