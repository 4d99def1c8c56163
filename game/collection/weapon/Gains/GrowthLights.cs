namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Engine;

/// <summary>Lights that shine over a weapon while it grows, and are gone afterwards.</summary>
static class GrowthLights
{
    public static void PlayOnce(this CanvasFigure light, string motion, Action? completed = null)
    {
        light.Enabled = true;
        light.Figure.Player.Clear();
        light.Figure.Player.Set(motion, isLoop: false).Completed += _ =>
        {
            light.Enabled = false;
            completed?.Invoke();
        };
    }

    /// <summary>Nobody hears of its end then.</summary>
    public static void Clear(this CanvasFigure light)
    {
        light.Figure.Player.Clear();
        light.Enabled = false;
    }
}
