namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Lets clouds drift to and fro, each at its own pace, and breathe together.</summary>
public sealed class CloudAnimator : Component
{
    /// <summary>How far one goes before it turns, in canvas units.</summary>
    const float Way = 64;

    [Field] List<CanvasRect> cloudList = [];

    /// <summary>In ways a second.</summary>
    [Field] float animationSpeed = 0.1f;

    /// <summary>The size over time.</summary>
    [Field] Curve curveScale;

    readonly Dictionary<CanvasRect, (bool IsRight, float Speed, float Start)> dictionary = [];

    protected override void OnEnabled()
    {
        dictionary.Clear();
        foreach (var cloud in cloudList)
            dictionary[cloud] = (RandomGenerator.Global.Range(0, 2) == 0, DrawSpeed(), cloud.Offset.X);
    }

    protected override void OnFrame()
    {
        float scale = curveScale.At((float)Time.UnscaledNow);
        foreach (var cloud in cloudList)
        {
            var (isRight, speed, start) = dictionary[cloud];
            float way = (cloud.Offset.X - start) / Way;
            if (isRight ? way >= 1 : way <= -1)
                dictionary[cloud] = (isRight, speed, _) = (!isRight, DrawSpeed(), start);
            cloud.Offset += new System.Numerics.Vector2(Time.Delta * animationSpeed * speed * Way * (isRight ? 1 : -1), 0);
            cloud.Object.LocalScale = new(scale);
        }
    }

    static float DrawSpeed() => RandomGenerator.Global.Range(0.5f, 1.5f);
}
