namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>A small light that flashes up and then flies in a bow to where something grows.</summary>
public class WeaponLightAnime : Component
{
    /// <summary>Seconds for the flight if a frame were as long as a step of the game.</summary>
    public static readonly float AnimationTime = 0.3f;

    public static readonly int TrackIndex = 0;
    public static readonly string AnimationName = "Weapon_kyoutuu";

    /// <summary>What passes of that time in a second.</summary>
    const float Pace = 60 * 0.02f;

    [Field] Figure skeleton;

    /// <param name="max">How far its way may bend, from <paramref name="min"/> on.</param>
    /// <param name="isCanParabola">Whether it may also fly as if it were thrown.</param>
    /// <param name="isFixedHeight2">Whether the bow only bends to the side.</param>
    /// <param name="isMirror">Whether it always bends to the left.</param>
    public void Init(SceneObject target, float max, float min, bool isCanParabola, bool isFixedHeight2, bool isMirror)
    {
        skeleton.Player.Clear();
        skeleton.Player.Set(AnimationName, isLoop: false).Completed += _ =>
        {
            var random = RandomGenerator.Global;
            bool isThrown = random.Range(0, 2) == 1 && isCanParabola, isPositive = random.Range(0, 2) == 0;
            float height = DrawHeight();
            if (isThrown)
                RunParabola(Position, target.Position, height, AnimationTime);
            else
                RunBezier(isMirror, Position, target.Position, height, isFixedHeight2 ? 0 : DrawHeight(), AnimationTime);

            float DrawHeight() => isPositive ? random.Range(min, max) : random.Range(-max, -min);
        };
    }

    public void RunBezier(bool isMirror, Vector2 start, Vector2 end, float heightX, float heightY, float time)
    {
        var bend = new Vector2(-heightX, heightY);
        StartRoutine(Fly(new Bezier(isMirror, start, bend, bend, end).GetPointAtTime, time));
    }

    public void RunParabola(Vector2 start, Vector2 end, float height, float time) =>
        StartRoutine(Fly(new Parabola(start, end, height).GetPointAtTime, time));

    protected override void OnDisabled() => Object.Destroy();

    IEnumerator<Wait> Fly(Func<float, Vector2> way, float time)
    {
        for (float elapsed = 0; elapsed < time; elapsed += Time.UnscaledDelta * Pace)
        {
            Position = way(elapsed / time);
            yield return Wait.NextFrame;
        }
        Object.Destroy();
    }
}
