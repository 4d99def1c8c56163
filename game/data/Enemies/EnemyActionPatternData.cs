namespace Tessaron.Data;

using Tessaron.Engine;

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
