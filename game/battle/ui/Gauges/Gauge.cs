namespace Tessaron.Battle.UI;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A bar that hangs over a thing in the world and is as large there whatever the camera shows.</summary>
public class Gauge : Component
{
    /// <summary>All that is seen of it.</summary>
    public SceneObject images;

    public Image gauge;

    /// <summary>Null for a bar that is part of another one.</summary>
    public WorldFollower? positionConstraint;

    [Field] Number? number;

    [Derived] public Reference<bool> IsShow { get; set; } = new(static () => true);

    public void SetTargetObject(SceneObject target) => positionConstraint!.Target = target;

    public virtual void GaugeUpdate(float maxHitPoint, float nowHitPoint)
    {
        float left = Math.Max(nowHitPoint, 0);
        gauge.FillAmount = maxHitPoint > 0 ? left / maxHitPoint : 0;
        number?.SetNumber((int)left, NumberStandard.Center);
    }

    public void GaugeColorUpdate(Color color) => gauge.Color = color;

    protected override void OnAfterFrame()
    {
        if (positionConstraint != null)
            Object.LocalScale = new(BattleUtility.I.DefaultCameraOrthographicSize / BattleUtility.I.MainCamera.Size);
        images.IsActiveSelf = IsShow;
    }
}
