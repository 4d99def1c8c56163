namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>An attack of enemies.</summary>
[Table(MasterKind.EnemyAttack, IsBuiltIn = true)]
public sealed class EnemyAttackData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public EnemyAttackPattern AttackType;
    [JsonKey("c")] public float AttackRate;

    /// <summary>What the numbers mean depends on the pattern.</summary>
    [JsonKey("d")] public List<float> CommonItems = [];

    /// <summary>It shows that it is about to strike.</summary>
    [JsonKey("e"), Flag] public bool IsPreliminary;

    [JsonKey("f")] public EnemyAttackShootBoneType AttackShootBoneName;
    [JsonKey("g")] public string ColorCode = "";
}
