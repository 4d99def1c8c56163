namespace Tessaron.Engine;

/// <summary>A part of the screen where a finger steers somebody. While nothing lies over it, arrow keys steer, too, and move no focus.</summary>
public sealed class SteeringField : Component
{
    static readonly List<SteeringField> all = [];

    /// <summary>Whether one of them can be touched now.</summary>
    internal static bool IsOpen
    {
        get
        {
            foreach (var item in all)
                if (KeyTarget.FindPoint(item.Object) != null)
                    return true;
            return false;
        }
    }

    protected internal override void OnEnabled() => all.Add(this);

    protected internal override void OnDisabled() => all.Remove(this);

    internal static void Reset() => all.Clear();
}
