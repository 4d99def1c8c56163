namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// The attack half of what an enemy does. It is told to start, then stepped until it has ended; the enemy shows the motions
/// around it.
/// </summary>
public abstract class EnemyAttack : IParameterKind<EnemyAttackData>
{
    /// <summary>All bones from which shots can come begin so.</summary>
    public const string ShootBone = "Shoot";

    public const string ShotColorRandom = "Random", ShotColorRainbow = "Rainbow";

    /// <summary>Seconds that the poison of its gas lasts.</summary>
    protected const float GasEffectTime = 10;

    static readonly string[] boneNames = Enum.GetNames<EnemyAttackShootBoneType>();

    protected float attackRate = 1;
    protected bool isPreliminary = true;
    protected string colorCode = "";
    protected EnemyAttackShootBoneType attackShootBoneName;
    protected EnemyAttackStatusData enemyAttackStatusData = null!;

    /// <summary>It is over, or was cut off.</summary>
    public bool IsEnd { get; protected set; }

    /// <summary>It cost the attacker's life.</summary>
    public bool IsDead { get; protected set; }

    /// <summary>Whether the attacker first shows what comes.</summary>
    public virtual bool IsPreliminary => isPreliminary;

    public abstract EnemyAttackPattern AttackPattern { get; }

    /// <summary>The factor of the attacker's own attack.</summary>
    public float AttackRate => attackRate;

    public ISoldierUnit SoldierUnit => enemyAttackStatusData.SoldierUnit;
    public AttackerType TargetAttacker => enemyAttackStatusData.TargetAttacker;
    public Attribute Attribute => enemyAttackStatusData.Attribute;
    public Component OwnerComponent => enemyAttackStatusData.OwnerComponent;
    public float DamageUpperLimit => enemyAttackStatusData.DamageUpperLimit;
    public float ProvideHitback => enemyAttackStatusData.ProvideHitback;
    public BattleRandom Random => enemyAttackStatusData.Random;
    public float Attack => enemyAttackStatusData.Attack;
    public Vector2 Position => enemyAttackStatusData.Position;
    public Vector2 TargetPosition => enemyAttackStatusData.TargetPosition;
    public float LocalDeltaTime => enemyAttackStatusData.LocalDeltaTime;

    /// <summary>Whether the attacker looks right.</summary>
    public bool Direction => enemyAttackStatusData.Direction > 0;

    public bool IsNone => AttackPattern == EnemyAttackPattern.NoneAttack;

    public void Initialize(EnemyAttackStatusData enemyAttackStatusData) => this.enemyAttackStatusData = enemyAttackStatusData;

    /// <summary>Takes its parameters from a record, or writes them into an empty one.</summary>
    public virtual void SetStatus(EnemyAttackData enemyAttackData, bool isOutput)
    {
        BindItems(new(enemyAttackData, isOutput));
        if (isOutput)
        {
            enemyAttackData.EnemyAttackPattern = AttackPattern;
            (enemyAttackData.AttackRate, enemyAttackData.IsPreliminary) = (attackRate, isPreliminary);
            (enemyAttackData.ColorCode, enemyAttackData.AttackShootBoneName) = (colorCode, attackShootBoneName);
            return;
        }
        (attackRate, isPreliminary) = (enemyAttackData.AttackRate, enemyAttackData.IsPreliminary);
        (colorCode, attackShootBoneName) = (enemyAttackData.ColorCode, enemyAttackData.AttackShootBoneName);
        DropUnusedItems();
    }

    /// <summary>Takes over the parameters of another one of its kind, but nothing of what that is doing.</summary>
    public void SetStatus(EnemyAttack other)
    {
        var record = new EnemyAttackData();
        other.SetStatus(record, isOutput: true);
        SetStatus(record, isOutput: false);
    }

    /// <param name="callback">To be called when it is ready; the attacker goes on there.</param>
    public virtual void AttackStart(Action? callback) => callback?.Invoke();

    /// <summary>One step.</summary>
    public abstract void AttackUpdate();

    public virtual void AttackForcedTermination() => IsEnd = true;

    /// <summary>Nobody will start it again.</summary>
    public virtual void Destroy() { }

    /// <summary>Goes back to the usual parameters.</summary>
    public virtual void StatusReset() => (attackRate, isPreliminary) = (1, true);

    /// <param name="shotAngle">The one to take where the direction is given.</param>
    public float GetFirstFiringAngle(EnemyActionDirectionType direction, float shotAngle) => direction switch
    {
        EnemyActionDirectionType.InputSelection => shotAngle,
        EnemyActionDirectionType.Player => BattleUtility.GetAngle(TargetPosition, GetShootPosition()),
        EnemyActionDirectionType.Random => Random.Range(0, 360),
        _ => 0,
    };

    public Vector2 GetShootPosition() => FindShootBone()?.Value ?? Position;

    /// <summary>Where its shots leave the attacker, followed from now on.</summary>
    public Reference<Vector2> GetShootPositionReference() => FindShootBone() ?? enemyAttackStatusData.Position;

    /// <summary>Turns the attacker to where it fires.</summary>
    public void SetDirection(float angle) => enemyAttackStatusData.SetDirection?.Invoke(angle is < -90 or > 90 and < 270 ? -1 : 1);

    /// <summary>Its centre may lie beside the point about which it turns: each turn would lead to the next one.</summary>
    public void TargetDirection() => enemyAttackStatusData.SetDirection?.Invoke(TargetPosition.X - OwnerComponent.Object.Position.X);

    /// <summary>The colour of one shot of several; false when the usual one is right.</summary>
    public bool GetColor(int maxCount, int nowCount, out Color color)
    {
        if (colorCode is not (ShotColorRainbow or ShotColorRandom))
            return ColorDefine.TryConvertColor(colorCode, out color);
        int hue = colorCode == ShotColorRandom ? RandomGenerator.Global.Range(0, 360) : maxCount == 0 ? 0 : nowCount * 360 / maxCount;
        color = ColorDefine.HSVToRGB(hue, 100, 100, 100);
        return true;
    }

    /// <summary>Names each parameter of the kind in the order of the record's numbers.</summary>
    protected virtual void BindItems(ParameterCursor items) { }

    /// <summary>Sets to 0 what was read but means nothing beside the other parameters.</summary>
    protected virtual void DropUnusedItems() { }

    /// <summary>Null for the attacker's centre.</summary>
    Reference<Vector2>? FindShootBone() => enemyAttackStatusData.ShootBoneList.GetValueOrDefault(boneNames[(int)attackShootBoneName]);
}
