namespace Tessaron.Gacha.CharacterGacha;

using System.Globalization;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A hero climbs out of the husk. Of a twin for whom there is no use any more it tells what became of it.</summary>
public sealed class CharacterOneByOneResultDialog : OneByOneResultDialog
{
    [Field] GachaCharacterViewGroup charaViewGroup;
    [Field] CommonItemIcon changeItemIcon;
    [Field] Label changeItemTips;
    [Field] SceneObject changeItem;

    /// <summary>What somebody new says.</summary>
    [Field] SceneObject joinSpeech;
    [Field] Label joinWords;

    UserCharacterData chara;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    protected override string FindName => CharacterBehaviourManager.I.GetCharaName(chara.Id);

    /// <param name="over">The twin that became something else; a count of 0 for none.</param>
    /// <param name="isLast">Whether no other husk waits.</param>
    /// <param name="isTwin">Whether the same shake has brought this hero before, who has said hello by now.</param>
    public void SetDataAndOpen(UserCharacterData chara, (int Count, Rarity Rarity) over, bool isLast, bool isTwin = false)
    {
        this.chara = chara;
        charaViewGroup.SetCharacter(chara);
        changeItem.IsActiveSelf = over.Count > 0;
        if (over.Count > 0)
        {
            ShowChange(changeItemIcon, over);
            changeItemTips.Text = TellChange(over);
        }
        bool isNew = CharacterGachaManager.I.CheckCharaIsNew(chara.Id);
        joinSpeech.IsActiveSelf = isNew && !isTwin;
        joinWords.Text = Localization.GetText(LocalizeSheet.Define, "HeroJoin", chara.Id);
        Open(CharacterBehaviourManager.I.GetCharaData(chara.Id).Rarity, isNew, isLast);
    }

    /// <summary>Asks for the figure as finely as it is shown here.</summary>
    public void Register(ResourceManager resources, UserCharacterData hero) =>
        resources.RegisterListCharacter(CharacterBehaviourManager.I.GetCharaData(hero.Id).ModelName, null, charaViewGroup.Size);

    /// <summary>What twins became for whom there is no use any more.</summary>
    internal static void ShowChange(CommonItemIcon icon, (int Count, Rarity Rarity) over)
    {
        var item = Road.GetCharacterChangeItem(over.Rarity, over.Count);
        icon.SetImageByTypePath(item.Type, Road.GetIconPath(item));
    }

    /// <inheritdoc cref="ShowChange"/>
    internal static string TellChange((int Count, Rarity Rarity) over) =>
        string.Format(CultureInfo.InvariantCulture, GachaCommonManager.Text("CharaChangeToItemTips", -1), Road.GetItemName(Road.GetCharacterChangeItem(over.Rarity, over.Count)));
}
