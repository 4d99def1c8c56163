namespace Tessaron.Gacha.CharacterGacha;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shows which heroes fell from the bough.</summary>
public sealed class CharacterGachaManager : SingletonComponent<CharacterGachaManager>
{
    [Field] SingleCharacterGachaResultDialog singleResultDialog;
    [Field] MultiCharacterGachaResultDialog multiResultDialog;

    HashSet<int> charaBookIdList = [];

    static GachaCommonManager Shakes => GachaCommonManager.I;

    /// <summary>Called before the finds are the player's.</summary>
    public void RecordCharaBookIdList() => charaBookIdList = [.. CharacterBehaviourManager.I.GetAllUserChara().Select(user => user.Id)];

    /// <summary>Whether the player didn't have this hero before the shake.</summary>
    public bool CheckCharaIsNew(int charaId) => !charaBookIdList.Contains(charaId);

    /// <param name="index">The banner's place in the list, to shake it again.</param>
    /// <param name="over">Twins that became something else; a count of 0 for none.</param>
    public void PalySingleGachaSkeleton(UserCharacterData hero, int index, (int Count, Rarity Rarity) over) =>
        Shakes.PalySingleGachaSkeleton(GachaType.Character, () => singleResultDialog.SetDataAndOpen(hero, index, over));

    /// <param name="heroes">In the order in which they were drawn; who came twice stands there twice.</param>
    /// <param name="over">By hero, the twins that became something else.</param>
    public void PalyMultiGachaSkeleton(IReadOnlyList<UserCharacterData> heroes, Dictionary<int, (int Count, Rarity Rarity)> over) =>
        Shakes.PalyMultiGachaSkeleton(GachaType.Character, () =>
        {
            multiResultDialog.OpenOneByOne(heroes, over);
            Shakes.SkipButton.SetClick(multiResultDialog.OpenOnSkipOneByOne);
        });

    /// <summary>Shows banners and prices anew.</summary>
    public void UpdatePageView() => Shakes.UpdatePageView();

    /// <summary>The find before goes at once when the player shakes again.</summary>
    public void HideSingleResultDialog() => singleResultDialog.HideDialog();
}
