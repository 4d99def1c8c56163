namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>How strong and how fast a party is, and how far it comes. Seeds of parties are saved, so each draw keeps its place for ever.</summary>
public sealed partial class PunitiveForceDataManager : SingletonComponent<PunitiveForceDataManager>
{
    /// <summary>Stands for a seat on which nobody sits.</summary>
    public const int NoneId = -1;

    /// <summary>The seats of a party.</summary>
    public const int CharacterLimit = 5;

    /// <summary>More of one hero doesn't count.</summary>
    public const int CharaAttackLimit = 5000, CharaHpLimit = 5000;

    public const float AttributeRatePositive = 1.5f, AttributeRateNegative = 0.5f;

    /// <summary>Whoever moves faster than the first without the second shortens the way.</summary>
    public const float QuestTimeCorrection = 60, CharaSpeedCorrection = 40;

    public const int ExpRandomMaxValue = 29;
    public const float GoldRateMaxValue = 3;

    static CharacterBehaviourManager Heroes => CharacterBehaviourManager.I;

    /// <summary>A party in which nobody sits.</summary>
    public static List<int> MakeEmptyParty() => [.. Enumerable.Repeat(NoneId, CharacterLimit)];

    /// <summary>From 0 to 1, with the strength of the party and the one that is certain to do.</summary>
    public (float Rate, int Strength, int PunitiveForceLevel) GetSuccessRate(EventStageNameData stage, IReadOnlyList<int> members)
    {
        float strength = 0;
        foreach (var hero in Owned(members))
        {
            var (attack, hp) = GetAttackAndHp(hero);
            strength += GetAttributeRate(SignOf(stage, hero)) * (Math.Min(attack, CharaAttackLimit) + Math.Min(hp, CharaHpLimit));
        }
        float rate = strength / stage.PunitiveForceLevel;
        // Where no strength is asked for, 0 / 0 is enough, too.
        return (rate < 1 ? rate : 1, (int)strength, stage.PunitiveForceLevel);
    }

    public (int Attack, int Hp) GetAttackAndHp(UserCharacterData hero) => (Heroes.GetAttackIncludedMagicSkill(hero), Heroes.GetHpIncludedMagicSkill(hero));

    public Sign GetCompatibility(Attribute own, Attribute opponent) => (Sign)Define.GetCompatibility(own, opponent);

    public float GetAttributeRate(Sign sign) => sign switch
    {
        Sign.Plus => AttributeRatePositive,
        Sign.Minus => AttributeRateNegative,
        _ => 1,
    };

    /// <summary>What lists show of a hero and sort by.</summary>
    public (int Strength, Sign Sign, Attribute Attribute) GetCharacterSuccess(EventStageNameData stage, UserCharacterData hero)
    {
        var (attack, hp) = GetAttackAndHp(hero);
        var sign = SignOf(stage, hero);
        return ((int)(GetAttributeRate(sign) * (attack + hp)), sign, AttributeOf(hero));
    }

    /// <summary>Seconds for the whole way. Each member shortens what the ones before have left of it.</summary>
    public long GetClaerTime(EventStageNameData stage, IReadOnlyList<int> members)
    {
        int time = stage.PunitiveForceTime;
        foreach (var hero in Owned(members))
            time = (int)(MathF.Min(QuestTimeCorrection / (GetMove(hero) + CharaSpeedCorrection), 1) * time);
        return time;
    }

    public int GetMove(UserCharacterData hero) => Heroes.GetMoveIncludedMagicSkill(hero);

    /// <summary>How many floors the party has behind it when it turns back. Takes three draws.</summary>
    public int GetReachedStage(EventStageNameData stage, float successRate)
    {
        const float LeastShare = 0.5f;
        var random = RandomGenerator.Global;
        int last = stage.StageCount;
        float rate = MathF.Min(successRate, 1), luck = random.Range(0f, 1f);
        int detour = random.Range(-1, 2), way = random.Range((int)(last * LeastShare), last);
        if (rate >= luck)
            return last;
        int reached = detour + (int)(rate * way);
        return reached < 1 ? 1 : Math.Min(reached, last - 1);
    }

    /// <summary>Takes a draw, unless the party has seen nothing.</summary>
    public int GetExp(EventStageNameData stage, int reachedStage)
    {
        float share = (float)reachedStage / stage.StageCount;
        int bonus = share > 0 ? RandomGenerator.Global.Range(0, ExpRandomMaxValue + 1) : 0;
        return (int)(bonus + share * stage.PunitiveForceExperience);
    }

    public int GetGold(EventStageNameData stage, int reachedStage, IReadOnlyList<int> members)
    {
        float traits = 0;
        foreach (var hero in Owned(members))
            foreach (var trait in Heroes.GetCharaData(hero.Id).MagicSkillList)
                if ((MagicSkillType)trait.MagicSkill is MagicSkillType.EnemyDropGoldUp or MagicSkillType.ComboEnemyDropGoldUp)
                    traits += ValueOf((MagicSkillType)trait.MagicSkill, trait.MagicSkillLevel);
        float rate = MathF.Min(traits + 1 + PotentialOf(PotentialBoostType.DropMoneyUp).GoldRate * Percent, GoldRateMaxValue);
        return (int)(rate * ((float)reachedStage / stage.StageCount * stage.PunitiveForceGold));
    }

    static List<UserCharacterData> Owned(IReadOnlyList<int> members) => [.. members.Where(Heroes.CheckCharaIsHave).Select(Heroes.GetUserCharaData)];

    static Attribute AttributeOf(UserCharacterData hero) => Heroes.CharaWeaponDic.GetValueOrDefault(hero.Id)?.Attribute ?? Attribute.None;

    Sign SignOf(EventStageNameData stage, UserCharacterData hero) => GetCompatibility(AttributeOf(hero), stage.Attribute);
}
