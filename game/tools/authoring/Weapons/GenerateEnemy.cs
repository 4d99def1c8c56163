namespace Tessaron.CreateWeapon;

using System.Globalization;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Says where the battle of its scene is held, calls any foe to where it stands, and measures what all foes there suffer.</summary>
public sealed class GenerateEnemy : Component
{
    /// <summary>Seconds for which a hit counts.</summary>
    const float Span = 1;

    public int worldId = 1, difficultyLevel = 1;
    public StageKind worldKind = StageKind.NormalStage;

    /// <summary>Switched off as the battle begins.</summary>
    public SceneObject eventSystem;

    public int enemyId = 1;
    public EnemyManager enemyManager;

    /// <summary>All damage so far, and the most that was done within a second.</summary>
    public int sumDamage, maxDPS;

    public Label sumText, dpsText, maxText;

    readonly List<DPSData> dPSDataList = [];

    public bool IsAction { get; set; } = true;

    /// <summary>False while one is under way.</summary>
    public bool CanGenerateEnemy { get; private set; } = true;

    /// <summary>Whether anybody was hit within the last second.</summary>
    public bool IsHit => dPSDataList.Count > 0;

    public void GenerateEnemyObject()
    {
        CanGenerateEnemy = false;
        foreach (var enemy in enemyManager.GetEnemyDataContainedInTheEnemy(enemyId))
            enemyManager.LoadEnemySkeletonData(enemy.ModelName, isRegister: true, null);
        Director.I.Resource.SetCompletedAll(Arrive, this);
        Director.I.Resource.StartLoadAll();
    }

    protected override void OnCreated() => Director.I.TempData.Add(TempKey.MainMenuToBattle, (worldId, difficultyLevel, worldKind));

    protected override void OnStarted()
    {
        eventSystem.IsActiveSelf = false;
        enemyManager.ReceiveDamage += (damage, _) =>
        {
            if (damage.ValueSign != ValueSign.Minus)
                return;
            dPSDataList.Add(new(damage.Value));
            sumDamage += damage.Value;
        };
    }

    protected override void OnFrame()
    {
        foreach (var hit in dPSDataList)
            hit.timer -= Time.Delta;
        dPSDataList.RemoveAll(static hit => hit.timer <= 0);
        int damage = dPSDataList.Sum(static hit => hit.damage);
        maxDPS = Math.Max(maxDPS, damage);
        Show(sumText, "SUM : ", sumDamage);
        Show(dpsText, "DPS : ", damage);
        Show(maxText, "MaxDPS : ", maxDPS);
    }

    static void Show(Label label, string name, int number) => label.Text = string.Create(CultureInfo.InvariantCulture, $"{name}{number}");

    void Arrive()
    {
        CanGenerateEnemy = true;
        foreach (var enemy in enemyManager.GenerateEnemy(enemyId, 1, isIncrease: false, null))
            enemy.Center = Position;
    }

    /// <summary>A hit of the last second.</summary>
    sealed class DPSData(int damage)
    {
        public readonly int damage = damage;
        public float timer = Span;
    }
}
