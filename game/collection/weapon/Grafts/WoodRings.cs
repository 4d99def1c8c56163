namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using Tessaron.Engine;

/// <summary>The rings in the wood behind a weapon: those that it has, and in green those that a graft brings. New ones run round the wood.</summary>
public sealed class WoodRings : Component
{
    /// <summary>Seconds for a ring to close.</summary>
    const float RingTime = 0.25f;

    [Field] Color oldColor, newColor;

    /// <summary>From the inside outwards.</summary>
    [Field] List<Image> rings;

    /// <summary>What is seen of them, in rings.</summary>
    float grown;

    int target;

    /// <param name="limit">The rings that the weapon has.</param>
    /// <param name="upLimit">Those that it will have.</param>
    public void Show(int limit, int upLimit)
    {
        for (int i = 0; i < rings.Count; i++)
            rings[i].Color = i < limit ? oldColor : newColor;
        target = upLimit;
        grown = Math.Clamp(grown, limit, upLimit);
        Draw();
    }

    protected override void OnFrame()
    {
        if (grown >= target)
            return;
        grown = MathF.Min(target, grown + Time.UnscaledDelta / RingTime);
        Draw();
    }

    void Draw()
    {
        for (int i = 0; i < rings.Count; i++)
            rings[i].FillAmount = Math.Clamp(grown - i, 0, 1);
    }
}
