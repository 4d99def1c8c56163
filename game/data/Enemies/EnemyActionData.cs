namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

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
