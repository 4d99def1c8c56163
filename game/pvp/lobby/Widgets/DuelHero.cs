namespace Tessaron.PvpTop;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Define = Tessaron.Define.Define;

/// <summary>The hero who fights, with the great moves learnt so far.</summary>
public sealed class DuelHero : Component
{
    [Field] CharaSkeletonGraphicView characterSkeleton;
    [Field] List<TechnicalAttackIcon> technicalAttackIconList = [];
    [Field] Label? characterNameText;
    [Field] Image? attributeImage;

    /// <summary>An arrow behind the name tells whether the hero's attribute helps in this league.</summary>
    /// <param name="openAttacks">Whether each of the great moves that open later is open by now.</param>
    public void Show(int id, List<bool> openAttacks)
    {
        var heroes = CharacterBehaviourManager.I;
        var hero = heroes.GetCharaData(heroes.CheckCharaId(id) ? id : Define.CharacterStartId);
        characterSkeleton.SetSkeleton(hero.ModelName, hero.AdjustScale, hero.AdjustMix);
        var attribute = heroes.CharaWeaponDic[hero.Id].Attribute;
        characterNameText?.Text = hero.CharacterName + Define.GetCompatibility(attribute, PvpTopDataManager.I.PvpStageNameData.EnemyAttribute) switch
        {
            > 0 => " <color=#A6E05A>↑</color>",
            < 0 => " <color=#FF8A7A>↓</color>",
            _ => "",
        };
        attributeImage?.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(attribute);
        List<TechnicalAttackData> attacks = [.. Define.GetCharacterOpenTechnicalAttackList(hero, openAttacks)
            .Select(attack => heroes.TechnicalDataDic.GetValueOrDefault(attack.TechnicalAttackId)).OfType<TechnicalAttackData>()];
        for (int i = 0; i < technicalAttackIconList.Count; i++)
        {
            var icon = technicalAttackIconList[i];
            icon.SetActive(i < attacks.Count);
            if (i < attacks.Count && attacks[i] is var attack)
                icon.SetData(attack, () => heroes.OpenTechnicalAttackDetailDialog(attack, icon.Object.Position));
        }
    }
}
