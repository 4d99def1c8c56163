namespace Tessaron.Battle.Gimmick;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What stands on a floor and is no enemy: hazards, chests, orbs, the gate.</summary>
public abstract class GimmickObject : BaseBattleObject
{
    public event Action<GimmickObject>? StartCallback;

    /// <summary>Raised once.</summary>
    public event Action<GimmickObject>? DestroyCallback;

    /// <summary>The factor of its damage.</summary>
    [Derived] public float RateAttack { get; set; } = 1;

    public override bool IsAntiTimeStop => false;
    public abstract GimmickType GimmickType { get; }

    /// <summary>Whether it stands in the way of shots and can be struck down.</summary>
    public virtual bool IsObstacle => false;

    public virtual void ObjectFixedUpdate() { }

    public virtual void ReceiveAttack(float damage) { }

    public virtual void SetGray(float grayAmount) { }

    /// <summary>Removes it from the floor.</summary>
    public new void Destroy()
    {
        RaiseDestroy();
        Object.Destroy();
    }

    protected override void OnStarted() => StartCallback?.Invoke(this);

    protected override void OnDestroyed()
    {
        RaiseDestroy();
        StartCallback = null;
    }

    /// <summary>Tells that it no longer counts.</summary>
    protected void RaiseDestroy()
    {
        var callbacks = DestroyCallback;
        DestroyCallback = null;
        callbacks?.Invoke(this);
    }
}
