namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Skill;
using Tessaron.Pvp.TechnicalAttack;

/// <summary>The hero of one side of a match. Boons come by themselves, and a full ring lets its oldest weapons go.</summary>
public sealed class PvpPlayerObject : PlayerObject, IPvpMode
{
    [Field] SoundListener? audioListener;

    /// <summary>The other one has fallen: nothing hurts this one any more.</summary>
    bool isInvincible;

    [Derived] public MemberType MemberType { get; set; }

    /// <summary>Whether the last chance is still there.</summary>
    public bool IsPossibleRevival => AbilityManager.IsPossibleLastChance() && !AbilityManager.IsSkillRevival;

    /// <summary>Whether the battle is heard from here, and with it the alarm for low hearts. It also stands before the other one.</summary>
    [Derived]
    public bool IsListener
    {
        get => audioListener?.Enabled == true;
        set
        {
            if (value)
                base.PlayLowHitPointSe();
            else
                BattleUtility.I.Sound.StopSe(SeDefine.LowHitPoint);
            audioListener?.Enabled = value;
            sortingGroup.Order = value ? 1 : 0;
        }
    }

    public override float PlayerDeadTimeScale => IsPossibleRevival ? 1 : base.PlayerDeadTimeScale;

    public void Initialize(
        DeckCharacterData deckCharacterData, IReadOnlyList<DeckPotentialBoostSlot> deckPotentialBoostSlotList,
        IReadOnlyList<DeckAllianceBoostSlot> deckAllianceBoostSlotList, BaseSpecialSkillManager specialSkillManager)
    {
        var character = new BattleCharacterData(deckCharacterData);
        if (specialSkillManager is PvpSpecialSkillManager boons)
            OnBattleLevelUpCallback += (last, now) =>
            {
                for (int level = last + 1; level <= now; level++)
                    if (character.SpecialSkillLvList.Contains(level))
                        boons.GettingSpecialSkill();
            };
        TechnicalAttackManager = new PvpTechnicalAttackManager();
        Initialize(character, new(deckPotentialBoostSlotList), new(deckAllianceBoostSlotList), specialSkillManager);
    }

    /// <summary>The first count has ended. Entrance, count and pauses take another number of steps each time, and none of them may count.</summary>
    public void StartPvpBattle() => BeginAfresh();

    /// <summary>Each wave that costs no heart makes some boons stronger.</summary>
    public void WaveUpdate(int wave)
    {
        if (wave <= 1)
            return;
        MainSkillManager.AddIntactCount();
        MainSkillManager.ResetReceiveDamage();
    }

    /// <summary>Where there is no room, the oldest weapons go; those that made room themselves take others along.</summary>
    public void GettingWeapon(PlayerWeaponData playerWeaponData)
    {
        var carried = PlayerWeaponManager.PlayerWeaponInformationList;
        if (playerWeaponData.AddWeaponSlotCount() == 0 && carried.Count >= PlayerWeaponManager.WeaponSlot || carried.Count == PlayerWeaponManager.MaxWeaponCount)
            for (int left = CountToDrop(); left > 0 && carried.Count > 0; left--)
                PlayerWeaponManager.DropWeapon(carried[0].PlayerWeaponData);
        playerWeaponData.AppearCount++;
        PlayerWeaponManager.GettingWeapon(playerWeaponData);
    }

    public void Invincible() => isInvincible = true;

    public override void ReceiveAttackDamage(AttackRelay attackRelay)
    {
        if (!isInvincible)
            base.ReceiveAttackDamage(attackRelay);
    }

    public override void UpdatePoisonDamage()
    {
        if (!isInvincible)
            base.UpdatePoisonDamage();
    }

    public override void PlayLowHitPointSe()
    {
        if (IsListener)
            base.PlayLowHitPointSe();
    }

    public override void StopLowHitPointSe()
    {
        if (IsListener)
            base.StopLowHitPointSe();
    }

    /// <summary>Whoever has fallen learns nothing more.</summary>
    public override void PutExperiencePoint(float experiencePoint)
    {
        if (IsAlive)
            base.PutExperiencePoint(experiencePoint);
    }

    int CountToDrop()
    {
        int passed = 0, needed = 1;
        foreach (var entry in PlayerWeaponManager.PlayerWeaponInformationList)
        {
            passed++;
            needed += entry.PlayerWeaponData.AddWeaponSlotCount();
            if (passed >= needed)
                break;
        }
        return needed;
    }
}
