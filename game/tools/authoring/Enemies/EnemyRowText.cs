/*
 * Turns enemies, moves and attacks into lines of text for the spreadsheet. Each Of lists its cells
 * in the order of the columns, Cells puts a tab after each, and Write decides how a single value
 * looks. Moves and attacks end with their parameters from Items, whose number depends on the
 * record. Only the enemy's line brings its own line end. Changing the order of the arguments
 * shifts the columns.
 */
namespace Tessaron.CreateEnemy;

using System.Globalization;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Writes rows for the spreadsheet in which enemies are planned: cells with tabs between them.</summary>
static class EnemyRowText
{
    /// <summary>
    /// The name for Attribute.None, and also for a move or attack pattern that isn't in its table.
    /// </summary>
    const string None = "なし";

    /// <summary>
    /// A value that is missing here gives an empty cell; its number still stands in the cell after
    /// it.
    /// </summary>
    static readonly Dictionary<Attribute, string> AttributeTextName = new()
    {
        [Attribute.None] = None, [Attribute.Fire] = "火", [Attribute.Tree] = "木", [Attribute.Water] = "水", [Attribute.Light] = "光", [Attribute.Dark] = "闇",
    };

    static readonly Dictionary<Type, string> TypeTextName = new()
    {
        [Type.Physical] = "物理", [Type.Spiritual] = "精霊", [Type.DemiHuman] = "亜人", [Type.HolyAndEvil] = "神魔",
        [Type.Creature] = "クリーチャー",
    };

    /// <summary>
    /// The place in the array is the voice's number: 0 gives the first name, while -1 or 5 gives an
    /// empty cell with the number beside it.
    /// </summary>
    static readonly string[] EnemyVoicePresetTextList = ["通常敵ボイス", "少し人型系ボイス", "中型以上モンスターボイス", "女性風ボイス", "完全人型"];

    /// <summary>
    /// NoneMove isn't listed and so is written as None.
    /// </summary>
    static readonly Dictionary<EnemyMovePattern, string> moveNames = new()
    {
        [EnemyMovePattern.OneDirectionMove] = "一方向移動", [EnemyMovePattern.RandomDirectionMove] = "ランダム一方向移動",
        [EnemyMovePattern.PlayerDirectionMove] = "プレイヤ一方向移動", [EnemyMovePattern.RandomWarp] = "ランダムワープ",
        [EnemyMovePattern.PlayerWarp] = "プレイヤーワープ", [EnemyMovePattern.JumpMove] = "ジャンプ", [EnemyMovePattern.DetourMove] = "大回り",
        [EnemyMovePattern.ChargeDashMove] = "溜めダッシュ", [EnemyMovePattern.EscapeMove] = "逃走", [EnemyMovePattern.PvpBossChangeAction] = "Pvpボス用行動変更",
    };

    static readonly Dictionary<EnemyAttackPattern, string> attackNames = new()
    {
        [EnemyAttackPattern.WayShot] = "N-Wayショット", [EnemyAttackPattern.WayLaserShot] = "N-Wayレーザーショット",
        [EnemyAttackPattern.RotatingBallShot] = "回転玉", [EnemyAttackPattern.Shotgun] = "散弾", [EnemyAttackPattern.Explosion] = "爆発",
        [EnemyAttackPattern.Slash] = "斬撃", [EnemyAttackPattern.Increase] = "増殖", [EnemyAttackPattern.EnemyCharge] = "突進",
        [EnemyAttackPattern.PursuingShot] = "追尾弾",
    };

    /// <summary>The whole row with its end.</summary>
    public static string Of(EnemyData enemy) => Cells(
        enemy.Id, "", "", AttributeTextName.GetValueOrDefault(enemy.OutputAttribute, ""), (int)enemy.Attribute, TypeTextName.GetValueOrDefault(enemy.OutputType, ""), (int)enemy.Type,
        enemy.Hp, enemy.Speed, enemy.Attack, enemy.Defense, enemy.Notice, enemy.OutputIsHit, enemy.OutputIsHitDamage,
        enemy.HitBackDistance, enemy.HitBackRate, enemy.OutputIsBoss, enemy.WeightRate, enemy.ModelName, enemy.ActionId, enemy.IncreaseEnemyId,
        enemy.IsLifestealSubject, EnemyVoicePresetTextList.ElementAtOrDefault(enemy.EnemyVoiceIndex) ?? "", enemy.EnemyVoiceIndex, enemy.DropMoney) + "\n";

    /// <summary>
    /// Takes the number from the argument and not from the move, so a record without a number of
    /// its own can be written. Cells ends with a tab, so the parameters follow directly.
    /// </summary>
    public static string Of(EnemyMoveData move, int id) =>
        Cells(id, "", moveNames.GetValueOrDefault(move.EnemyMovePattern, None), (int)move.EnemyMovePattern, move.MoveTime) + Items(move);

    /// <summary>
    /// The bone is written twice: as an enum it becomes its name, and with the cast to int its
    /// number.
    /// </summary>
    public static string Of(EnemyAttackData attack, int id) => Cells(
        id, "", attackNames.GetValueOrDefault(attack.EnemyAttackPattern, None), (int)attack.EnemyAttackPattern, attack.AttackRate, attack.IsPreliminary,
        attack.AttackShootBoneName, (int)attack.AttackShootBoneName, attack.ColorCode) + Items(attack);

    /// <summary>Each with a tab after it.</summary>
    public static string Cells(params object[] values) => string.Concat(values.Select(value => Write(value) + "\t"));

    /// <summary>
    /// Tabs stand only between the parameters, so none follows the last one.
    /// </summary>
    static string Items(ParameterRecord record) => string.Join('\t', record.CommonItems.Select(item => Write(item)));

    /// <summary>
    /// Numbers don't depend on the computer's language: 2.5 is never written "2,5". An enum doesn't
    /// match the int case and gets its name from ToString. A null would throw there, which is why
    /// empty cells are passed as "".
    /// </summary>
    static string Write(object value) => value switch
    {
        bool flag => flag ? "1" : "0",
        float number => number.ToString("G7", CultureInfo.InvariantCulture),
        int number => number.ToString(CultureInfo.InvariantCulture),
        _ => value.ToString()!,
    };
}
