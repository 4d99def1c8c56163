namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks by what the heroes shall be sorted who may go on an expedition.</summary>
public sealed class PunitiveForceSortDialog : CommonDialog
{
    [Field] List<ImageSelectionButton> sortButtonList;

    public IReadOnlyList<ImageSelectionButton> SortButtonList => sortButtonList;

    /// <param name="clickIdCallback">Gets the place of the button.</param>
    public void Init(Action<int> clickIdCallback)
    {
        for (int i = 0; i < sortButtonList.Count; i++)
            sortButtonList[i].Init(i, clickIdCallback);
    }

    /// <summary>A new list, the best ones first; an unknown order leaves the old one.</summary>
    /// <param name="isDescending">Whether it is turned round.</param>
    public static List<UserCharacterData> SortRefineList(List<UserCharacterData> list, EventStageNameData stage, int sortType, bool isDescending)
    {
        var rules = PunitiveForceDataManager.I;
        IEnumerable<UserCharacterData> sorted = (CharacterPunitiveForceSortType)sortType switch
        {
            CharacterPunitiveForceSortType.Success => Then(list.OrderByDescending(hero => rules.GetCharacterSuccess(stage, hero))),
            CharacterPunitiveForceSortType.DropRate => Then(list.OrderByDescending(rules.GetCharacterDropRate)),
            CharacterPunitiveForceSortType.MoveSpeed => Then(list.OrderByDescending(rules.GetMove)),
            _ => list,
        };
        return isDescending ? [.. sorted.Reverse()] : [.. sorted];

        // Nobody is there twice, so the id decides.
        static IEnumerable<UserCharacterData> Then(IOrderedEnumerable<UserCharacterData> heroes) =>
            heroes.ThenByDescending(hero => CharacterBehaviourManager.I.GetCharaData(hero.Id).Rarity).ThenBy(hero => hero.Id);
    }
}
