namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Watches one climb from its first floor to its end.</summary>
sealed class Climb
{
    BattleManager? battle;
    BattlePlayerObject hero = null!;
    IReadOnlyList<EnemyObject> foes = [];

    public List<Floor> Floors { get; } = [];
    public List<(string Cause, int Damage)> Wounds { get; } = [];
    public bool IsOver { get; private set; }
    public bool IsCleared { get; private set; }
    public bool IsStuck => !IsOver;

    public void Watch()
    {
        if (!Scene.IsLoaded("Battle"))
        {
            IsOver = battle != null;
            return;
        }
        if (battle == null)
            Begin(Scene.Find<BattleManager>()!);
        var stage = (BattleStageManager)BattleUtility.I.Stage;
        if (battle!.StageTransitionPhase == StageTransitionPhase.End)
            IsCleared = hero.IsAlive;
        if (!battle.IsPlayBattle)
            return;
        while (Floors.Count < stage.StageId)
            Floors.Add(new());
        Floors[^1].Seconds += Time.Delta;
        Floors[^1].Life = hero.NowHitPoint;
        Floors[^1].Place = hero.Position;
        foes = battle.enemyManager.EnemyList;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{(IsCleared ? "cleared" : IsOver ? $"fell on floor {Floors.Count}" : $"stuck on floor {Floors.Count} at {Floors[^1].Place} with {string.Join(", ", foes.Select(foe => $"{foe.EnemyData.ModelName} at {foe.Center}"))}")}, {Floors.Sum(floor => floor.Seconds):0} s, level {hero.BattleLevel}, {hero.PlayerWeaponManager.PlayerWeaponInformationList.Count} weapons, life {string.Join(' ', Floors.Select(floor => floor.Life))}");

    void Begin(BattleManager found)
    {
        (battle, hero) = (found, found.PlayerObject);
        hero.OnReceiveDamageCallback += damage =>
        {
            if (damage.ValueSign != ValueSign.Minus)
                return;
            if (Floors.Count > 0)
                Floors[^1].LifeLost += damage.Value;
            Wounds.Add((NameOf(damage), damage.Value));
        };
    }

    static string NameOf(DamageData damage) => damage.AttackRelay?.AttackerUnit switch
    {
        null => damage.DamageType.ToString(),
        EnemyObject enemy => $"{enemy.EnemyData.ModelName} by touch",
        var other => other.GetType().Name,
    };

    public sealed class Floor
    {
        public float Seconds;
        public int LifeLost, Life;
        public System.Numerics.Vector2 Place;
    }
}
