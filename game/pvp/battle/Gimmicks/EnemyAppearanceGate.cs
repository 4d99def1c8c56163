namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>Lets the enemies of its side into the match, one by one.</summary>
public class EnemyAppearanceGate : GimmickObject, IPvpMode
{
    public override GimmickType GimmickType => GimmickType.EnemyAppearanceGate;

    [Derived] public MemberType MemberType { get; private set; }

    public void Initialize(
        Func<int, MemberType, EnemyObject> generateEnemy, int seed, MemberType memberType, WatchPlayerType watchPlayer, Action<float> getExperiencePoint,
        Reference<Vector2> effectPosition, Reference<bool> isEnemyAction, Reference<bool> isPlayBattle) => MemberType = memberType;

    public void SetEnemyIdList(PvpWaveData pvpWaveData) { }

    public void SetMoveArea(Vector2 position, Vector2 offset, Vector2 size) { }

    public void ReceiveAbnormalIgnoreImmunity(AttackRelay attackRelay) { }
}
