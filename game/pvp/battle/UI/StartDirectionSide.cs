/*
 * Fills one half of the entrance from a player's name, weapon deck and character data, and lets
 * the hero land there. Initialize sets the skeleton that Land then animates, so it has to come
 * first.
 */
namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Character;
using Tessaron.Engine;
using TechnicalAttackIcon = Tessaron.Battle.TechnicalAttack.TechnicalAttackIcon;

/// <summary>One half of the entrance: a hero with name, basket and knacks.</summary>
public sealed class StartDirectionSide : Component
{
    [Field] CharaSkeletonGraphicView character;
    [Field] Label userName;
    [Field] List<WeaponIcon> weaponSlotList;
    [Field] List<TechnicalAttackIcon> technicalAttackButtonList;

    [Derived] public Dye? Dye { set => character.Dye = value; }

    /// <summary>Places without a weapon or a knack stay empty.</summary>
    public void Initialize(string userNameString, PlayerWeaponDeckManager weaponDeckManager, BattleCharacterData battleCharacterData)
    {
        var (hero, weapons, knacks) = (battleCharacterData.Data, weaponDeckManager.PlayerWeaponDeckList, battleCharacterData.TechnicalAttackDataList);
        character.SetSkeleton(hero.ModelName, hero.AdjustScale, hero.AdjustMix);
        userName.Text = userNameString;
        for (int i = 0; i < weaponSlotList.Count; i++)
        {
            // The slots of the scene set the limit: with three slots and two weapons the third is
            // switched off, and a weapon beyond the last slot isn't shown.
            weaponSlotList[i].Object.IsActiveSelf = i < weapons.Count;
            if (i >= weapons.Count)
                continue;
            weaponSlotList[i].Initialize(battleCharacterData.CharacterMagicSkillDataList, BattleUtility.I.MagicSkillDataList, battleCharacterData.WeaponData);
            weaponSlotList[i].SetWeaponData(weapons[i]);
        }
        for (int i = 0; i < technicalAttackButtonList.Count; i++)
        {
            technicalAttackButtonList[i].Object.IsActiveSelf = i < knacks.Count;
            if (i < knacks.Count)
                technicalAttackButtonList[i].Initialize(knacks[i]);
        }
    }

    public void Land()
    {
        var player = character.Skeleton.Figure.Player;
        // The landing plays once, and only its end starts the endless waiting. Were "Land" a loop
        // or "Wait" set at once, the hero wouldn't come to rest after landing.
        player.Set("Land", isLoop: false).Completed += _ => player.Set("Wait", isLoop: true);
    }
}
