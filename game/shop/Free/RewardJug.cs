namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>A jug under a tap: it fills while one waits for the next free reward.</summary>
public sealed class RewardJug : Component
{
    /// <summary>What is in it when it is empty, so that one sees what it is for.</summary>
    const float Least = 0.25f;

    [Field] Image contents;

    /// <summary>Falls from the tap until the jug is full.</summary>
    [Field] SceneObject drop;

    /// <param name="remaining">Seconds until it is full.</param>
    public void Show(long remaining, long interval)
    {
        contents.FillAmount = Least + (1 - Least) * Math.Clamp(1 - (float)remaining / interval, 0, 1);
        drop.IsActiveSelf = remaining > 0;
    }
}
