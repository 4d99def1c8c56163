namespace Tessaron.Gacha.CharacterGacha;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>All heroes of one shake.</summary>
public sealed class MultiCharacterGachaResultDialog : GachaResultDialog
{
    [Field] CharacterOneByOneResultDialog oneByOneResultDialog;
    [Field] GachaGrid grid;

    /// <summary>Says that twins became something else.</summary>
    [Field] SceneObject changeItemTips;

    IReadOnlyList<UserCharacterData> resultList = [];

    /// <summary>For each find, the twin that became something else; a count of 0 for none.</summary>
    (int Count, Rarity Rarity)[] over = [];

    protected override int Count => resultList.Count;
    protected override OneByOneResultDialog OneByOne => oneByOneResultDialog;
    protected override bool IsStill => grid.IsStill;

    /// <param name="heroes">In the order in which they were drawn.</param>
    /// <param name="surplus">By hero, the twins that became something else: the first ones drawn.</param>
    public void OpenOneByOne(IReadOnlyList<UserCharacterData> heroes, IReadOnlyDictionary<int, (int Count, Rarity Rarity)> surplus)
    {
        resultList = heroes;
        changeItemTips.IsActiveSelf = surplus.Count > 0;
        over = [.. heroes.Select((hero, index) =>
            surplus.TryGetValue(hero.Id, out var twins) && heroes.Take(index).Count(earlier => earlier.Id == hero.Id) < twins.Count ? (1, twins.Rarity) : default)];
        ShowOneByOne(GachaMode.Multi, resources =>
        {
            foreach (var hero in heroes)
                oneByOneResultDialog.Register(resources, hero);
        });
    }

    /// <summary>The best one who was found.</summary>
    protected override int FindFriend(int shakerId) =>
        resultList.Where(hero => hero.Id != shakerId).MaxBy(hero => CharacterBehaviourManager.I.GetCharaData(hero.Id).Rarity)?.Id ?? base.FindFriend(shakerId);

    protected override void ShowFind(int index) => oneByOneResultDialog.SetDataAndOpen(
        resultList[index], over[index], isLast: index == Count - 1, isTwin: resultList.Take(index).Contains(resultList[index]));

    protected override void ShowAll()
    {
        SetTitle("Gacha_Heroes", Count);
        grid.Show(
            [.. resultList.Select(hero => CharacterBehaviourManager.I.GetCharaData(hero.Id).Rarity)],
            (tile, index) => tile.GetBelow<GachaCharaButton>()!.SetCharaData(resultList[index], over[index]));
    }

    protected override void Share() => ShareAll();
}
