namespace Tessaron.Util;

using Tessaron.Define;

/// <summary>What is given or taken at one stroke, with everything added up that is stored together.</summary>
sealed class Gift
{
    public long Gold, Gems, Experience, DuelTickets, AlliancePoints;

    /// <summary>Numbers by ids.</summary>
    public readonly Dictionary<int, long> Weapons = [], Characters = [], Items = [];

    public Gift(IEnumerable<(ItemType Type, int Id, long Count)> things)
    {
        foreach (var (type, id, count) in things)
            Add(type, id, count);
    }

    /// <summary>Whether all of it can be taken from a player.</summary>
    public bool IsPrice => Weapons.Count + Characters.Count == 0 && Experience + DuelTickets + AlliancePoints == 0;

    /// <summary>Seeds that a hero gave back are points by their kind, but lie with the other items.</summary>
    public static bool IsReturnedSeed(int id) => (ItemKind)id is ItemKind.AttackSeedReset or ItemKind.LuckSeedReset or ItemKind.HpSeedReset;

    void Add(ItemType type, int id, long count)
    {
        if (count < 1)
            return;
        switch (type)
        {
            case ItemType.None: break;
            case ItemType.Money: Gold += count; break;
            case ItemType.Gem: Gems += count; break;
            case ItemType.Experience: Experience += count; break;
            case ItemType.Weapon: Add(Weapons); break;
            case ItemType.Character: Add(Characters); break;
            case ItemType.Special when (ItemKind)id == ItemKind.PvpBadge: DuelTickets += count; break;
            case ItemType.Special when (ItemKind)id == ItemKind.AlliancePoint: AlliancePoints += count; break;
            case ItemType.Special when !IsReturnedSeed(id): break;
            default: Add(Items); break;
        }

        void Add(Dictionary<int, long> counts) => counts[id] = counts.GetValueOrDefault(id) + count;
    }
}
