namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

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

    [JsonKey("t")] public int EnemyVoiceIndex;

    /// <summary>Hitting it can heal the player.</summary>
    [JsonKey("u"), Flag(FlagRule.Positive)] public bool IsLifestealSubject;
}
