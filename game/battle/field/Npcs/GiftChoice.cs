namespace Tessaron.Battle;

using Tessaron.Battle.Skill;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Engine;
using Tessaron.Util;
using SkillData = Tessaron.Battle.Skill.SkillData;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;

/// <summary>A boon and a weapon on two cards, of which the player takes one.</summary>
public sealed class GiftChoice : Component
{
    [Field] BattleButton skillButton;
    [Field] Image skillImage;
    [Field] SkillDetailUI skillDetailUI;
    [Field] SceneObject skillCard, skillCorner;
    [Field] WeaponSlotData weaponCard;
    [Field] WeaponDetailSimpleDialog weaponDetailSimpleDialog;
    [Field] SceneObject chooseCursor;
    [Field] BattleButton okButton;

    SpecialSkillManager specialSkillManager = null!;
    PlayerWeaponDeckManager playerWeaponDeckManager = null!;
    SpecialSkillData? specialSkillData;
    PlayerWeaponData? weapon;
    Action<SkillData?>? highlight;

    public enum ChooseState { Skill, Weapon, None = 100 }

    public ChooseState State { get; private set; } = ChooseState.None;

    /// <param name="highlight">Hears which boon is chosen, or that none is.</param>
    public void Initialize(
        SpecialSkillManager specialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager, WeaponDetailDialog details, Action<SkillData?> highlight)
    {
        (this.specialSkillManager, this.playerWeaponDeckManager, this.highlight) = (specialSkillManager, playerWeaponDeckManager, highlight);
        skillButton.SetClick(() => Choose(ChooseState.Skill));
        weaponCard.weaponSlot.battleButton.SetClick(() => Choose(ChooseState.Weapon));
        weaponCard.weaponSlot.battleButton.AddPointerPressEvent(() => details.Show(weapon!));
    }

    /// <summary>Draws both anew. What there is no more of stays away; false if that is all.</summary>
    /// <param name="terms">What the boon must be; null for anything.</param>
    public bool Offer(Func<SpecialSkillData, bool>? terms = null)
    {
        specialSkillData = specialSkillManager.GetRandomSpecialSkillData(terms);
        weapon = playerWeaponDeckManager.GetMostAppearCountNoneHaveRandomPlayerWeapon([]);
        skillCard.IsActiveSelf = specialSkillData != null;
        weaponCard.Object.IsActiveSelf = weapon != null;
        if (specialSkillData != null)
        {
            skillImage.Sprite = specialSkillData.IconSprite;
            skillDetailUI.SetSkillData(specialSkillData);
        }
        if (weapon != null)
        {
            weapon.AppearCount++;
            weaponCard.SetWeaponData(weapon);
        }
        Choose(ChooseState.None);
        return specialSkillData != null || weapon != null;
    }

    /// <summary>Gives what is chosen.</summary>
    /// <param name="handOver">Brings a weapon into the ring, and tells whether it went there.</param>
    /// <param name="taken">The player has it.</param>
    public void Take(Action<PlayerWeaponData, Action<bool>>? handOver, Action taken)
    {
        switch (State)
        {
            case ChooseState.Skill:
                specialSkillManager.SetEarnedSkill(specialSkillData!);
                taken();
                break;
            case ChooseState.Weapon:
                handOver?.Invoke(weapon!, isTaken =>
                {
                    if (isTaken)
                        taken();
                });
                break;
        }
    }

    public void CloseDetail() => weaponDetailSimpleDialog.CloseDialog();

    /// <summary>A second tap takes the choice back.</summary>
    void Choose(ChooseState state)
    {
        State = state == State ? ChooseState.None : state;
        okButton.SetUsable(State != ChooseState.None);
        highlight?.Invoke(State == ChooseState.Skill ? specialSkillData : null);
        chooseCursor.IsActiveSelf = State != ChooseState.None;
        if (State == ChooseState.Weapon)
            weaponDetailSimpleDialog.OpenDialog(weapon!);
        else
            CloseDetail();
        if (State != ChooseState.None)
            chooseCursor.Position = (State == ChooseState.Skill ? skillCorner : weaponCard.cursorPosition).Position;
    }
}
