/*
 * Holds one recorded moment of a match and compares it with the same moment of the replay.
 * LogUpdate builds a PvpReplayLogData from the two players' places, the enemies by UniqueId and
 * the battle units, and calls Draw on it when the replay reaches the same key. Draw puts the
 * recorded values into one text, blue where they still hold and red where they don't, and gathers
 * the results in isSame, which decides between a warning and plain information. Battle units are
 * listed for reading but take no part in isSame.
 */
namespace Tessaron.Pvp;

using System.Globalization;
using System.Numerics;
using System.Text;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;

public sealed partial class PvpReplayDebuger
{
    /// <summary>One moment of a match.</summary>
    public sealed class PvpReplayLogData
    {
        const string SameColor = "#0000FF", OtherColor = "#FF0000";

        /// <summary>Squared; closer than that two places are one.</summary>
        const float LeastDistance = 1e-10f;

        readonly Vector2 playerPosition, matchPlayerPosition;
        readonly Dictionary<int, EnemyData> pvpEnemyPositionLogList = [];
        readonly List<BattleObjectData> attackObjectLogList = [];

        public PvpReplayLogData(float mainX, float mainY, float matchX, float matchY, PvpEnemyManager pvpEnemyManager)
        {
            (playerPosition, matchPlayerPosition) = (new(mainX, mainY), new(matchX, matchY));
            foreach (var enemy in pvpEnemyManager.EnemyList.OfType<PvpEnemyObject>())
                pvpEnemyPositionLogList[enemy.UniqueId] = new(enemy);
            foreach (var unit in BattleUtility.I.BattleUnit.BattleUnitList)
                attackObjectLogList.Add(new(unit));
        }

        /// <summary>Writes down how that moment was, in red whatever is different now.</summary>
        public void Draw(float timer, float mainX, float mainY, float matchX, float matchY, PvpEnemyManager pvpEnemyManager, bool isDelayOnly, bool isAfter)
        {
            var text = new StringBuilder(string.Create(CultureInfo.InvariantCulture, $"Time : {timer}\n"));
            // The single & evaluates both sides, so the second place is written even when the
            // first one differs.
            bool isSame = DrawPlace(text, "MainPosition", playerPosition, new(mainX, mainY)) & DrawPlace(text, "MatchPosition", matchPlayerPosition, new(matchX, matchY));
            var enemies = pvpEnemyManager.EnemyList.OfType<PvpEnemyObject>().ToList();
            // Dead enemies aren't compared, yet their ids still count below, so a dead one isn't
            // reported as missing from the scene.
            foreach (var enemy in enemies)
                if (enemy.IsAlive && pvpEnemyPositionLogList.TryGetValue(enemy.UniqueId, out var known))
                {
                    bool isEqual = known.Equal(enemy);
                    isSame &= isEqual;
                    text.Append(SettingColor(known.DataString(enemy), isEqual)).Append('\n');
                }
            var ids = enemies.ConvertAll(enemy => enemy.UniqueId);
            // Magenta marks enemies that are here now but not in the log, green those in the log
            // but not here: with 1 and 2 recorded and 2 and 3 present, 3 is magenta and 1 green.
            isSame &= DrawMissing(text, "-----------ログに存在しない敵------------\n", "#FF00FF", ids.Except(pvpEnemyPositionLogList.Keys));
            isSame &= DrawMissing(text, "-----------シーンに存在しない敵------------\n", "#00FF00", pvpEnemyPositionLogList.Keys.Except(ids));
            foreach (var unit in attackObjectLogList)
                text.Append(unit.DataString()).Append('\n');
            text.Append(isAfter ? "After" : "Before");
            if (!isSame)
                Log.Warning(text.ToString());
            else if (!isDelayOnly)
                Log.Info(text.ToString());
        }

        public static string SettingColor(string message, bool isSame) => $"<color={(isSame ? SameColor : OtherColor)}>{message}</color>";

        static bool DrawPlace(StringBuilder text, string name, Vector2 known, Vector2 now)
        {
            // The limit is 0.00001 in length: an offset of 0.000005 squares to 2.5e-11 and passes,
            // while 0.00002 gives 4e-10 and turns red.
            bool isSame = Vector2.DistanceSquared(known, now) < LeastDistance;
            text.Append(SettingColor(string.Create(CultureInfo.InvariantCulture, $"{name} : x,{known.X} y,{known.Y}\n"), isSame));
            return isSame;
        }

        static bool DrawMissing(StringBuilder text, string heading, string color, IEnumerable<int> ids)
        {
            bool isComplete = true;
            foreach (int id in ids)
            {
                // The heading goes in before the first id only, so an empty sequence writes
                // nothing and returns true.
                if (isComplete)
                    text.Append(heading);
                isComplete = false;
                text.Append(CultureInfo.InvariantCulture, $"<color={color}>Enemy {id}\n</color>");
            }
            return isComplete;
        }

        /// <summary>An enemy as it was.</summary>
        public readonly struct EnemyData(PvpEnemyObject enemy)
        {
            public readonly int id = enemy.UniqueId;
            public readonly MemberType memberType = enemy.MemberType;
            public readonly Vector2 centerPosition = enemy.Center, transPosition = enemy.Position, velocity = enemy.Velocity;
            public readonly int seed = enemy.Random.State.s0;
            public readonly bool isGround = enemy.IsGround;
            public readonly float animationTime = TimeOf(enemy);

            /// <summary>
            /// These comparisons are exact, without the tolerance that DrawPlace grants the
            /// players; isGround and memberType are recorded but not compared.
            /// </summary>
            public bool Equal(PvpEnemyObject enemy) =>
                centerPosition == enemy.Center && transPosition == enemy.Position && velocity == enemy.Velocity && animationTime == TimeOf(enemy)
                && seed == enemy.Random.State.s0;

            /// <summary>
            /// The values are the recorded ones, except umt, which is read from the enemy now. The
            /// label at comes twice, first for the animation time and then for the seed; cd, td,
            /// vd, ad and sd tell whether centre, position, velocity, animation time and seed still
            /// match.
            /// </summary>
            public string DataString(PvpEnemyObject enemy) =>
                string.Create(CultureInfo.InvariantCulture, $"Enemy {id} :MemberType {memberType} : cx,{centerPosition.X} cy,{centerPosition.Y}")
                + string.Create(CultureInfo.InvariantCulture, $" tx,{transPosition.X} ty,{transPosition.Y} vx,{velocity.X} vy,{velocity.Y} ig, {isGround} at,{animationTime} at,{seed} cd,{centerPosition == enemy.Center}")
                + $" td,{transPosition == enemy.Position} vd,{velocity == enemy.Velocity} ad,{animationTime == TimeOf(enemy)} sd,{seed == enemy.Random.State.s0} umt,{enemy.UnitMoveType}";

            /// <summary>
            /// An enemy with no animation item counts as time 0, so two such moments compare equal.
            /// </summary>
            static float TimeOf(PvpEnemyObject enemy) => enemy.SkeletonAnimation.FirstItem?.Time ?? 0;
        }

        /// <summary>Something that flew or struck.</summary>
        public readonly struct BattleObjectData(BaseBattleUnit unit)
        {
            public readonly BattleUnitType attackObjectType = unit.BattleUnitType;
            /// <summary>
            /// The unit itself is asked for its side first, then its SoldierUnit; None is left when
            /// neither is an IPvpMode.
            /// </summary>
            public readonly MemberType memberType = ((unit as IPvpMode) ?? (unit.SoldierUnit as IPvpMode))?.MemberType ?? MemberType.None;
            public readonly Vector2 transPosition = unit.Position;

            public string DataString() =>
                string.Create(CultureInfo.InvariantCulture, $"AttackObjectType {attackObjectType} :MemberType {memberType} : tx,{transPosition.X} ty,{transPosition.Y}");
        }
    }
}
