namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Item;
using Tessaron.Define.Battle;

/// <summary>Every few waves it lets strength for knacks loose.</summary>
public class PvpTechnicalAttackPointRecoveryManager : GimmickObject
{
    public override GimmickType GimmickType => GimmickType.TechnicalAttackPointItemAppearance;

    public void Initialize(Func<TechnicalAttackRecoveryObject> generateItemObject, BattleRandom random) { }

    public void SetAppearancePosition(Vector2 position) { }

    public void ClearPosition() { }

    public void StartWave(int wave) { }
}
