/*
 * Shows a deck for viewing, one icon per entry of its index list. Init gathers the weapons and
 * what the icons need to know of the deck's hero, and InfoChange uses these fields to fill each
 * button. Nothing here follows later changes of the hero, so Init must run again to show them.
 */
namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Shows the weapons of a deck side by side. Those that suit its hero glow.</summary>
public class WeaponDeckIconScroll : Component
{
    [Field] CommonInfiniteScroll deckWeaponScroll;
    [Field] CanvasRect deckWeaponViewButtonPfb;
    [Field] float buttonScale = 1;

    IReadOnlyList<int> deckWeaponIndexList = [];
    IReadOnlyList<CharacterMagicSkillData> magicSkillList;
    IReadOnlyList<WeaponSkillData> skillDataList;
    CharacterWeaponData characterWeaponData;

    public void Init(WeaponDeckData pageData)
    {
        deckWeaponIndexList = pageData.IndexList;
        var heroes = CharacterBehaviourManager.I;
        var hero = heroes.GetCharaData(DataStore.Character.GetDeckSelected(pageData.DeckIndex));
        magicSkillList = Define.GetCharacterOpenMagicSkillList(hero, heroes.GetUserCharaData(hero.Id));
        skillDataList = [.. WeaponBehaviourManager.I.SkillDataDic.Values];
        characterWeaponData = heroes.CharaWeaponDic[hero.Id];
        // Comes last, because InfoChange reads all the fields set above.
        deckWeaponScroll.Init(deckWeaponViewButtonPfb, InfoChange, deckWeaponIndexList.Count);
    }

    public void InfoChange(CanvasRect item, int scrollIndex)
    {
        var button = item.Get<WeaponClickButton>()!;
        // Scroll and scale are set only once per button, since they don't depend on the weapon.
        if (!button.IsInit)
        {
            button.Init(deckWeaponScroll.Scroll);
            button.Object.LocalScale = new Vector2(buttonScale);
        }
        // Repeated at each filling, as a button already in use may have to show the deck of
        // another hero after a new Init.
        button.WeaponIcon.Initialize(magicSkillList, skillDataList, characterWeaponData);
        button.SetWeaponData(WeaponBehaviourManager.I.GetUserWeapon(deckWeaponIndexList[scrollIndex]));
    }
}
