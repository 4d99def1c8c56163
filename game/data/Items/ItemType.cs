/*
 * Sorts items, rewards and costs; RowByType uses it to tell which table an ItemPatternData's Id
 * refers to.
 */
namespace Tessaron.Define;

public enum ItemType
{
    None = 0,
    Money = 1,
    Gem = 2,
    Buff = 3,
    Weapon = 4,
    Stage = 5,
    Character = 6,
    ItemSet = 7,
    StatusUp = 8,
    LimitOver = 9,
    Material = 10,
    Ticket = 11,
    QuestKey = 12,
    Expend = 13,
    Experience = 14,
    Special = 15,
}
