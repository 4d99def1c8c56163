namespace Tessaron.Pvp.UI;

using Tessaron.Engine;

/// <summary>Both heroes face each other before a match.</summary>
public class PvpStartDirection : Component
{
    /// <summary>Whether it is over.</summary>
    public bool IsDirection { get; private set; }

    public void StartAnimation(Action callback)
    {
        IsDirection = true;
        callback();
    }
}
