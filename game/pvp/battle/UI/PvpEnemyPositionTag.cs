namespace Tessaron.Pvp.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.UI;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;

/// <summary>Points to enemies that are after somebody. What fights for the hero on the screen isn't pointed at.</summary>
public sealed class PvpEnemyPositionTag : EnemyPositionTag
{
    static readonly Color matchPlayerEnemyArrowColor = new ByteColor(26, 117, 255), noneSideEnemyArrowColor = new ByteColor(255, 140, 26);

    PvpCameraMove? PvpCameraMove => CameraMove as PvpCameraMove;
    PvpEnemyObject? PvpEnemyObject => EnemyObject as PvpEnemyObject;

    public override void SetEnemy(EnemyObject enemy)
    {
        base.SetEnemy(enemy);
        if (PvpEnemyObject is not { } found)
            return;
        if (found.MemberType == MemberType.None)
            ArrowColor = noneSideEnemyArrowColor;
        else if (PvpCameraMove is { } eye && PvpDefine.IsWatchMember(eye.WatchPlayer, found.MemberType))
            ArrowColor = matchPlayerEnemyArrowColor;
    }

    public override void ObjectUpdate()
    {
        bool isOwn = PvpEnemyObject.IsAlive() && PvpCameraMove?.FocusPlayer?.MemberType == PvpEnemyObject.MemberType;
        Object.IsActiveSelf = !isOwn;
        base.ObjectUpdate();
        // In sight they still keep others' marks off.
        if (isOwn && IsPointing)
            Show(false);
    }
}
