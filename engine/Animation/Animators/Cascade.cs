namespace Tessaron.Engine;

/// <summary>Lets the animators of its object's children begin one after another, whenever they are shown.</summary>
public sealed class Cascade : Component
{
    /// <summary>Seconds from one child to the next.</summary>
    public float Interval = 0.04f;

    /// <summary>All further ones come with the last of these.</summary>
    public int Most = 8;

    bool isNew;

    protected internal override void OnEnabled() => isNew = true;

    /// <summary>Only now have the children been switched on, too.</summary>
    protected internal override void OnFrame()
    {
        if (!isNew)
            return;
        isNew = false;
        int place = 0;
        for (int i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i] is { IsActive: true } child && child.Get<Animator>() is { Current: var state } animator)
                animator.Play(state.Name, -Interval * Math.Min(place++, Most - 1) / state.Length);
    }
}
