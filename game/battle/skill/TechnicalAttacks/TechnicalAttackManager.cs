namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Battle.Player;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Data;

/// <summary>The great moves of a hero, and the gauge that pays for them.</summary>
// To come: the gauge and the moves.
public class TechnicalAttackManager
{
    public const int MaxPoint = 150;

    readonly List<TechnicalAttackOperationData> technicalAttackOperationDataList = [];

    /// <summary>Hears how much was meant to be added.</summary>
    public event Action<int>? OnAddPointCallback;

    public PlayerObject? playerObject;

    public int TechnicalAttackPoint { get; set; }
    public IReadOnlyList<TechnicalAttackOperationData> TechnicalAttackOperationDataList => technicalAttackOperationDataList;

    public void SetTechnicalAttack(IReadOnlyList<TechnicalAttackData> technicalAttackDataList) { }

    public void AddSpecialAttackManager(SpecialAttackManager specialAttackManager) { }

    public void Update(float deltaTime) { }

    public void AddPoint(int point) => OnAddPointCallback?.Invoke(point);

    public virtual void ReceiveDamage(DamageData damageData) { }

    public void ResetCoolTime() { }

    public void Clear() => OnAddPointCallback = null;
}
