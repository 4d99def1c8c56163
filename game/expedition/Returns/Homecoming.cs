namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What a party brings home. It is drawn from the party's own seed, so a player who is interrupted finds just the same.</summary>
public sealed class Homecoming
{
    readonly EventStageNameData quest;
    readonly UserPunitiveForceData party;
    readonly int nextSeed;

    Homecoming(EventStageNameData quest, UserPunitiveForceData party)
    {
        (this.quest, this.party) = (quest, party);
        var (random, rules) = (RandomGenerator.Global, PunitiveForceDataManager.I);
        var kept = random.State;
        try
        {
            random.Seed(party.RandomSeed);
            Stage = rules.GetReachedStage(quest, party.SuccessRate);
            Gold = rules.GetGold(quest, Stage, party.CharacterList);
            Exp = rules.GetExp(quest, Stage);
            var rows = DataStore.Stage.LoadPunitiveMaster(quest.Id);
            Treasures = DrawTreasures(rows);
            if (IsWholeWay)
                ClearItems = rows.Find(row => row.ItemKind == PunitiveForceItemKind.Clear && row.PatternID == quest.DifficultyLevel)?.ItemList ?? [];
            nextSeed = random.State.s0;
        }
        finally
        {
            random.State = kept;
        }
    }

    /// <summary>How many floors the party has come.</summary>
    public int Stage { get; }

    public int Gold { get; }
    public int Exp { get; }
    public IReadOnlyList<PunitiveForceTreasureData> Treasures { get; }

    /// <summary>For the whole way; empty if the party turned back.</summary>
    public List<ItemPatternData> ClearItems { get; } = [];

    public bool IsWholeWay => Stage == quest.StageCount;

    static UserCommonManager Status => Director.I.UserCommon;

    /// <summary>Lets a party in and gives the player all that it brings, at one stroke. The counters in the head stand still until somebody moves them.</summary>
    /// <param name="price">Gems for which it comes before its time.</param>
    /// <returns>Null, and nothing has changed, if it isn't away or there are too few gems.</returns>
    public static Homecoming? Receive(EventStageNameData quest, UserPunitiveForceData party, int price)
    {
        if (!party.IsSortie || price > DataStore.User.GetTotalGem())
            return null;
        var homecoming = new Homecoming(quest, party);
        try
        {
            ItemPatternBehaviourManager.I.Commit(() => homecoming.Give(price));
        }
        finally
        {
            Status.SetAllEventEnabled(true);
            Status.SetExpEventEnabled(true);
        }
        return homecoming;
    }

    void Give(int price)
    {
        var road = ItemPatternBehaviourManager.I;
        if (price > 0)
            Status.UseGem(price);
        Status.SetExpEventEnabled(false);
        Status.AddExperience(Exp, road.AddItemToUser);
        // A new rank has switched them on again.
        Status.SetAllEventEnabled(false);
        Status.AddGold(Gold, PaymentType.Free);
        road.AddItemToUser([.. Treasures.Select(treasure => treasure.Item), .. ClearItems]);
        if (IsWholeWay)
            DataStore.Mission.SaveJudgeData(MissionJudge.OncePunitiveForceClearCount, 1);
        (party.IsSortie, party.RandomSeed) = (false, nextSeed);
        PunitiveForceRecords.Save(party);
    }

    /// <summary>A chance for each floor. Floors with the same chests have one each.</summary>
    List<PunitiveForceTreasureData> DrawTreasures(List<StagePunitiveData> rows)
    {
        var rules = PunitiveForceDataManager.I;
        float rate = rules.GetDropItemRate(party.CharacterList), better = rules.GetItemHighRareRate(party.CharacterList);
        var known = DataStore.Weapon.GetWeaponBookIds().ToHashSet();
        var found = new List<PunitiveForceTreasureData>();
        foreach (var floor in DataStore.Stage.LoadEventMaster(quest.Id).Where(floor => floor.DifficultyLevel == quest.DifficultyLevel && floor.EndFloor <= Stage).OrderBy(floor => floor.EndFloor))
        {
            StagePunitiveData? Find(DropRare rare) => rows.Find(row => row.ItemKind == PunitiveForceItemKind.Drop && row.PatternID == floor.PatternID && row.DropRare == rare);
            if (Find(DropRare.SuperRare) is { } best && Find(DropRare.Rare) is { } good && Find(DropRare.Normal) is { } usual && Draw(best, good, usual, rate, better) is { } row)
                found.Add(Open(row, known));
        }
        return found;
    }

    /// <summary>Null if there is no chest, or nothing in it.</summary>
    /// <param name="better">By this the better chests weigh more.</param>
    static StagePunitiveData? Draw(StagePunitiveData best, StagePunitiveData good, StagePunitiveData usual, float rate, float better)
    {
        var random = RandomGenerator.Global;
        if (random.Range(0f, 1f) > MathF.Min(rate * (best.DropRate + good.DropRate + usual.DropRate) / 100, 1))
            return null;
        float bestWeight = best.ItemList.Count == 0 ? 0 : better * best.DropRate;
        float goodWeight = good.ItemList.Count == 0 ? 0 : (bestWeight == 0 ? better : 1) * good.DropRate;
        float usualWeight = usual.ItemList.Count == 0 ? 0 : usual.DropRate;
        float choice = random.Range(0, bestWeight + goodWeight + usualWeight);
        var (row, weight) = choice <= bestWeight ? (best, bestWeight) : choice <= bestWeight + goodWeight ? (good, goodWeight) : (usual, usualWeight);
        return weight > 0 ? row : null;
    }

    static PunitiveForceTreasureData Open(StagePunitiveData row, HashSet<int> knownWeapons)
    {
        var item = row.ItemList[RandomGenerator.Global.Range(0, row.ItemList.Count)];
        return new()
        {
            Rare = row.DropRare,
            Item = item,
            ItemPath = ItemPatternBehaviourManager.I.GetIconPath(item),
            IsNewItem = item.Type switch
            {
                ItemType.Weapon => !knownWeapons.Contains(item.Id),
                ItemType.Character => !CharacterBehaviourManager.I.CheckCharaIsHave(item.Id),
                _ => false,
            },
        };
    }
}
