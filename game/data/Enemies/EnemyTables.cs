namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A kind of enemy.</summary>
[Table(MasterKind.Enemy, IsBuiltIn = true)]
public sealed class EnemyData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public Attribute Attribute;
    [JsonKey("c")] public Type Type;
    [JsonKey("d")] public float Hp;
    [JsonKey("e")] public float Speed;
    [JsonKey("f")] public float Attack;
    [JsonKey("g")] public float Defense;

    /// <summary>How far it sees the player, in twentieths of a unit.</summary>
    [JsonKey("h")] public float Notice;

    [JsonKey("i"), Flag(FlagRule.NonZero)] public bool IsBoss;

    /// <summary>The figure that moves.</summary>
    [JsonKey("j"), Asset(Define.ResourceLoad.EnemyPath)] public string ModelName = "";

    [JsonKey("k"), RowOf<EnemyActionData>] public int ActionId;

    /// <summary>Its body stops others.</summary>
    [JsonKey("l"), Flag] public bool IsHit;

    /// <summary>Its touch hurts.</summary>
    [JsonKey("m"), Flag] public bool IsHitDamage;

    /// <summary>In tenths of a unit.</summary>
    [JsonKey("n")] public float HitBackDistance;

    [JsonKey("p")] public int DropMoney;
    [JsonKey("q")] public float HitBackRate;

    /// <summary>An enemy without weight flies.</summary>
    [JsonKey("r")] public float WeightRate;

    /// <summary>The enemy that it calls.</summary>
    [JsonKey("s"), RowOf<EnemyData>] public int IncreaseEnemyId;

    /// <summary>Which cries it may give when it falls.</summary>
    [JsonKey("t")] public int EnemyVoiceIndex;

    /// <summary>Hitting it can heal the player.</summary>
    [JsonKey("u"), Flag(FlagRule.Positive)] public bool IsLifestealSubject;
}

/// <summary>The name of an enemy.</summary>
[Table(MasterKind.EnemyData)]
public sealed class EnemyDetailData : MasterDataBase
{
    /// <summary>The number at the end of its model's name.</summary>
    [JsonKey("a")] public int Id;

    [JsonKey("ba", "bb", "bc", "bd", "be")] public LocalText EnemyName = new();
}

/// <summary>How an enemy behaves.</summary>
[Table(MasterKind.EnemyAction, IsBuiltIn = true)]
public sealed class EnemyActionData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("cp")] public ActionPatternType BeforeActionType;
    [JsonKey("dp")] public ActionPatternType AfterActionType;

    /// <summary>When it dies.</summary>
    [JsonKey("b")] public EnemyActionPatternData LastAction = new();

    /// <summary>Before it has seen the player.</summary>
    [JsonKey("c")] public List<EnemyActionPatternData> BeforeActionPatterns = [];

    /// <summary>After it has seen the player.</summary>
    [JsonKey("d")] public List<EnemyActionPatternData> AfterActionPatterns = [];

    /// <summary>Once, when its hit points fall to the action's rate.</summary>
    [JsonKey("e")] public EnemyActionPatternData HpRateAction = new();
}

/// <summary>One thing that an enemy does: a move with an attack.</summary>
public sealed class EnemyActionPatternData
{
    [JsonKey("a"), RowOf<EnemyMoveData>] public int MovePattern;
    [JsonKey("b"), RowOf<EnemyAttackData>] public int AttackPattern;
    [JsonKey("c")] public float Wait;

    /// <summary>Hit points in percent at which it happens; never at 0.</summary>
    [JsonKey("d")] public int Rate;

    /// <summary>The enemy that it turns into.</summary>
    [JsonKey("e"), RowOf<EnemyData>] public int AfterId;
}

/// <summary>An attack of enemies.</summary>
[Table(MasterKind.EnemyAttack, IsBuiltIn = true)]
public sealed class EnemyAttackData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public EnemyAttackPattern AttackType;
    [JsonKey("c")] public float AttackRate;

    [JsonKey("d"), Parameters(nameof(AttackType))] public List<float> CommonItems = [];

    /// <summary>It shows that it is about to strike.</summary>
    [JsonKey("e"), Flag] public bool IsPreliminary;

    [JsonKey("f")] public EnemyAttackShootBoneType AttackShootBoneName;
    [JsonKey("g")] public string ColorCode = "";
}

/// <summary>A move of enemies.</summary>
[Table(MasterKind.EnemyMove, IsBuiltIn = true)]
public sealed class EnemyMoveData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public EnemyMovePattern MoveType;
    [JsonKey("c")] public float MoveTime;
    [JsonKey("d"), Parameters(nameof(MoveType))] public List<float> CommonItems = [];
}

public static partial class DataStore
{
    public static class Enemy
    {
        public static List<EnemyData> LoadMaster() => Master.Load<EnemyData>();
    }

    public static class EnemyDetail
    {
        public static List<EnemyDetailData> LoadMaster() => Master.Load<EnemyDetailData>();
    }

    public static class EnemyAction
    {
        public static List<EnemyActionData> LoadMaster() => Master.Load<EnemyActionData>();
    }

    public static class EnemyAttack
    {
        public static List<EnemyAttackData> LoadMaster() => Master.Load<EnemyAttackData>();
    }

    public static class EnemyMove
    {
        public static List<EnemyMoveData> LoadMaster() => Master.Load<EnemyMoveData>();
    }
}
