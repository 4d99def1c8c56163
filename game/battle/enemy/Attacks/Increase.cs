namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Calls further enemies, as long as there aren't too many of them.</summary>
public class Increase : EnemyAttack
{
    const int IncreaseDataVersion = 1;

    /// <summary>How often it looks for a free place.</summary>
    const int MostTries = 10;

    /// <summary>From whom they fight. Closer ones would hurt by their touch before anybody had seen them.</summary>
    const float LeastDistance = 1.5f;

    readonly List<IncreaseData> increaseDataList = [];
    readonly Action<EnemyObject> place;

    /// <summary>0 for records without a distance.</summary>
    int version;

    bool isSelfDelete, isSky;
    float appearanceDistance, generateRange;
    int enemyGroup;
    EnemyData? increaseEnemyData;
    EnemyGenerator? generateEnemy;

    public Increase() => place = Place;

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.Increase;

    /// <param name="increaseEnemyId">Comes in place of all others, if there is such an enemy.</param>
    /// <param name="enemyGroup">To which they belong.</param>
    /// <param name="generateRange">How far from the attacker they appear at least.</param>
    /// <param name="isSky">Whether the attacker flies.</param>
    public void Initialize(
        EnemyAttackStatusData enemyAttackStatusData, EnemyGenerator generateEnemy, int increaseEnemyId, int enemyGroup, float generateRange, bool isSky)
    {
        Initialize(enemyAttackStatusData);
        (this.generateEnemy, this.enemyGroup, this.generateRange, this.isSky) = (generateEnemy, enemyGroup, generateRange, isSky);
        increaseEnemyData = BattleUtility.I.GetEnemyData(increaseEnemyId);
    }

    /// <summary>Whom it may call.</summary>
    public IReadOnlyList<int> GetIncreaseEnemyIdList() => [.. increaseDataList.Select(data => data.EnemyId)];

    /// <summary>How many of each kind come when it is used for the first time.</summary>
    public IEnumerable<(int EnemyId, int Count)> GetFirstCall() => increaseDataList.Select(data => (data.EnemyId, Math.Min(data.Count, data.MaxCount)));

    public override void SetStatus(EnemyAttackData enemyAttackData, bool isOutput)
    {
        if (isOutput)
            version = IncreaseDataVersion;
        base.SetStatus(enemyAttackData, isOutput);
        if (isOutput)
            Write(enemyAttackData);
        else
            Read(enemyAttackData.CommonItems);
    }

    public override void AttackStart(Action? callback)
    {
        IsEnd = false;
        base.AttackStart(callback);
    }

    public override void AttackUpdate()
    {
        foreach (var data in increaseDataList)
            Call(data);
        (IsEnd, IsDead) = (true, isSelfDelete);
    }

    public override void Destroy() => generateEnemy = null;

    public override void StatusReset()
    {
        base.StatusReset();
        (version, isSelfDelete, appearanceDistance) = (IncreaseDataVersion, false, 0);
        increaseDataList.Clear();
    }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref version);
        items.Next(ref isSelfDelete);
        if (version >= IncreaseDataVersion)
            items.Next(ref appearanceDistance);
    }

    void Write(EnemyAttackData record)
    {
        foreach (var data in increaseDataList)
        {
            record.SetItem(data.EnemyId);
            record.SetItem(data.Count);
            record.SetItem(data.MaxCount);
        }
    }

    /// <summary>The rest of the numbers are threes; one that isn't whole doesn't count.</summary>
    void Read(List<float> items)
    {
        increaseDataList.Clear();
        for (int i = version >= IncreaseDataVersion ? 3 : 2; i + 2 < items.Count && (int)items[i] != 0; i += 3)
            increaseDataList.Add(new((int)items[i], (int)items[i + 1], (int)items[i + 2]));
    }

    void Call(IncreaseData data)
    {
        data.GenerateEnemyObject.RemoveAll(static enemy => enemy.Alive() == null);
        int count = Math.Min(data.Count, data.MaxCount - data.GenerateEnemyObject.Count);
        if (count > 0 && generateEnemy != null)
            data.GenerateEnemyObject.AddRange(generateEnemy(increaseEnemyData?.Id ?? data.EnemyId, count, place));
    }

    void Place(EnemyObject enemy)
    {
        enemy.Group = enemyGroup;
        enemy.Random.SetSeed(Random);
        var former = isSelfDelete ? SoldierUnit as EnemyObject : null;
        if (former != null)
            enemy.GrowFrom(former);
        // A single one is what the caller has turned into.
        var point = former == null || increaseDataList is not [{ Count: 1 }] ? FindPlace() : enemy.IsSky ? former.Center : former.Position;
        if (enemy.IsSky)
            enemy.Center = point;
        else
            enemy.Position = point;
        if (enemy is BattleEnemyObject battleEnemy)
            battleEnemy.IsAppearance = true;
        if (enemy.IsHide)
            enemy.Show();
    }

    /// <summary>Those who can't fly call others only above them. Where there is no room, they come out of the caller.</summary>
    Vector2 FindPlace()
    {
        float distance = GetAppearanceDistance();
        var origin = GetShootPosition();
        for (int tries = 0; tries < MostTries; tries++)
        {
            var point = origin + BattleUtility.GetVector(Random.Range(0, isSky ? 360 : 180)) * distance;
            if (IsFree(point))
                return point;
        }
        return Position;
    }

    /// <summary>Behind a wall, or outside the stage, nobody could ever be defeated.</summary>
    bool IsFree(Vector2 point)
    {
        var stage = BattleUtility.I.Stage;
        var way = point - Position;
        return !stage.IsTouchingGround(point) && stage.IsContainsWorldCollider(point) && Vector2.Distance(point, TargetPosition) >= LeastDistance
            && !Physics.Raycast(Position, way.Normalized(), way.Length(), Layer.GroundLayerMask, out _);
    }

    float GetAppearanceDistance()
    {
        float farthest = appearanceDistance * BattleUtility.DistanceSpeedRate;
        return version == 0 || generateRange >= farthest ? generateRange : Random.Range(generateRange, farthest);
    }

    /// <param name="Count">At once.</param>
    /// <param name="MaxCount">Of all that live.</param>
    sealed record IncreaseData(int EnemyId, int Count, int MaxCount)
    {
        public List<EnemyObject> GenerateEnemyObject { get; } = [];
    }
}
