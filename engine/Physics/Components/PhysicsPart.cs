namespace Tessaron.Engine;

/// <summary>A component that stands for something in the physics world and follows its object there.</summary>
public abstract class PhysicsPart : Component
{
    /// <summary>Kept, since each new mention of the method would be another object, even where it is taken back.</summary>
    readonly Action askForRefresh;

    bool isWaiting;

    private protected PhysicsPart() => askForRefresh = AskForRefresh;

    private protected ScenePhysics ScenePhysics => Object.Scene.Physics;

    protected internal override void OnCreated() => Object.Place.Moved += askForRefresh;

    protected internal override void OnEnabled() => AskForRefresh();

    protected internal override void OnDestroyed() => Object.Place.Moved -= askForRefresh;

    internal void RefreshIfRunning()
    {
        isWaiting = false;
        if (IsRunning)
            Refresh();
    }

    /// <summary>Takes over where and on which layer the object is now.</summary>
    private protected abstract void Refresh();

    /// <summary>Many moves between two looks at the world cost as much as one.</summary>
    private protected void AskForRefresh()
    {
        if (isWaiting || !IsRunning)
            return;
        isWaiting = true;
        ScenePhysics.AddMoved(this);
    }
}
