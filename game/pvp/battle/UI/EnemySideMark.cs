namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Engine;

/// <summary>A shape beside an enemy's bar that tells whom it fights, also to those who don't see its colour.</summary>
public sealed class EnemySideMark : Component
{
    [Field] WorldFollower follower;

    public void SetEnemy(EnemyObject enemy)
    {
        follower.Target = enemy.hitPointBone.Object;
        Object.IsActiveSelf = !enemy.IsHide;
        enemy.HideCallback += isHidden => Object.IsActiveSelf = !isHidden;
        enemy.OnDeathEndCallback += _ => Object.Destroy();
    }

    /// <summary>As large in the world whatever the camera shows.</summary>
    protected override void OnAfterFrame() => Object.LocalScale = new(BattleUtility.I.DefaultCameraOrthographicSize / BattleUtility.I.MainCamera.Size);
}
