namespace Tessaron.CreateEnemy;

using Tessaron.Battle.Enemy;
using Tessaron.Engine;

/// <summary>An attack that is being put together by itself.</summary>
public sealed class CreateEnemyAttack : Component
{
    /// <summary>In place of a number: the temporary one is meant.</summary>
    public const int NoneDuplication = int.MinValue;

    public EnemyAttackOutputMode attack = new();

    /// <summary>The known attack that is the same.</summary>
    public int duplicationAttackId;

    public int TemporaryEnemyAttackId => -Object.SiblingIndex;

    /// <summary>A known one in place of one that is the same.</summary>
    public EnemyAttackData GetEnemyAttackData(int id)
    {
        var made = attack.GetEnemyAttackData();
        made.Id = id == NoneDuplication ? TemporaryEnemyAttackId : id;
        if (CreateEnemyManager.I.GetEqualEnemyAttackData(made, ignoreCreateEnemyAttack: true) is not { } known)
            return made;
        duplicationAttackId = known.Id;
        return known;
    }

    /// <summary>Puts its row on the clipboard.</summary>
    public void EnemyAttackOutput(int id) => Copy(GetEnemyAttackData(NoneDuplication), id);

    internal static void Copy(EnemyAttackData attack, int id)
    {
        Log.Info("<color=#FF8888>敵の攻撃をクリップボードにコピー完了</color>");
        GameLoop.Host.Clipboard = CreateEnemyManager.I.GetAttackText(attack, id);
    }
}
