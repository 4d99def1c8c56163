namespace Tessaron.Character.CharacterSelect;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Asks in which order the heroes shall hang.</summary>
public sealed class CharacterSortDialog : CommonDialog
{
    [Field] List<ImageSelectionButton> sortButtonList;

    public IReadOnlyList<ImageSelectionButton> SortButtonList => sortButtonList;

    /// <param name="clickIdCallback">Gets the place of the button.</param>
    public void Init(Action<int> clickIdCallback)
    {
        for (int i = 0; i < sortButtonList.Count; i++)
            sortButtonList[i].Init(i, clickIdCallback);
    }

    /// <summary>A new list; an unknown order leaves the old one.</summary>
    /// <param name="buttonIndex">The place of the button.</param>
    /// <param name="isDescending">Whether it is turned round.</param>
    public static List<UserCharacterData> SortRefineList(List<UserCharacterData> list, int buttonIndex, bool isDescending)
    {
        var heroes = CharacterBehaviourManager.I;
        IEnumerable<UserCharacterData> sorted = buttonIndex switch
        {
            0 => Then(list.OrderByDescending(user => user.Level)),
            1 => Then(list.OrderByDescending(RarityOf)),
            2 => Then(list.OrderByDescending(user => user.OverLimitCount)),
            3 => Then(list.OrderByDescending(heroes.GetAttackIncludedMagicSkill)),
            4 => Then(list.OrderByDescending(heroes.GetHpIncludedMagicSkill)),
            5 => Then(list.OrderByDescending(heroes.GetCurrentLuck)),
            6 => Then(list.OrderByDescending(heroes.GetOpenMagicSkillCount)),
            7 => Then(list.OrderBy(user => user.GetDate)),
            8 => Then(list.OrderBy(user => heroes.GetCharaData(user.Id).PageNumber).ThenBy(user => heroes.GetCharaData(user.Id).CollectionId)),
            9 => Then(list.OrderByDescending(heroes.GetMoveIncludedMagicSkill)),
            _ => list,
        };
        return isDescending ? [.. sorted.Reverse()] : [.. sorted];

        // Nobody is there twice, so the id decides.
        IEnumerable<UserCharacterData> Then(IOrderedEnumerable<UserCharacterData> users) => users.ThenByDescending(RarityOf).ThenBy(user => user.Id);

        int RarityOf(UserCharacterData user) => (int)heroes.GetCharaData(user.Id).Rarity;
    }
}
