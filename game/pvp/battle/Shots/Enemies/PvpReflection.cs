namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Bullets that a hero has thrown back also hit the other hero.</summary>
static class PvpReflection
{
    /// <summary>Comes after what the bullet does in any battle. Against the watched side it looks like a danger again.</summary>
    public static void TurnOnOpponents<T>(this T bullet, ISoldierUnit soldierUnit) where T : BaseEnemyShotObject, IPvpWatched
    {
        bullet.SetSoldierUnit(soldierUnit, AttackerType.PlayerAndEnemy);
        if (!bullet.IsWatched())
            bullet.SetColor(BattleUtility.I.BattleUnit.EnemyShotColor);
    }

    /// <summary>How wide a bullet is, or what it will leave.</summary>
    public static float DangerRange(this BaseEnemyShotObject bullet) => bullet.IsOccurrence ? bullet.OccurrenceRange : bullet.circleCollider2D.Width();
}
