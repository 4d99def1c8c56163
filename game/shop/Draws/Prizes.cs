namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>What was drawn, as it is shown: first all as it came, then wax in place of twins for whom there is no use any more.</summary>
/// <param name="Views">In the order of the draw.</param>
/// <param name="Over">For each of them 1 if it became wax, else 0.</param>
public sealed record Prizes(ItemViewData[] Views, (int Count, Rarity Rarity)[] Over)
{
    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>What the player has in the end.</summary>
    public ItemViewData[] Kept => [.. Views.Select((view, place) => Over[place].Count > 0 ? ChangeItem(place) : view)];

    public ItemViewData ChangeItem(int place) => Road.GetBonusResultViewData(Road.GetCharacterChangeItem(Over[place].Rarity, Over[place].Count));

    /// <summary>Gives all of it. Whoever takes something for it does both in one commit.</summary>
    public static Prizes Give(List<ItemPatternData> drawn)
    {
        var heroes = drawn.FindAll(prize => prize.Type == ItemType.Character).ConvertAll(prize => prize.Id);
        CharacterBehaviourManager.I.CreateCharaByIdMulti(heroes, out var over);
        if (over.Count > 0)
            Road.AddItemToUser(Road.GetCharacterChangeItem([.. over.Values]));
        Road.AddItemToUser(drawn.FindAll(prize => prize.Type != ItemType.Character));
        return new(Road.GetBonusResultViewData(drawn), [.. drawn.Select(Mark)]);

        // As many as there are too many, the first ones.
        (int, Rarity) Mark(ItemPatternData prize)
        {
            if (prize.Type != ItemType.Character || !over.TryGetValue(prize.Id, out var twins) || twins.Count < 1)
                return default;
            over[prize.Id] = (twins.Count - 1, twins.Rarity);
            return (1, twins.Rarity);
        }
    }
}
