namespace Tessaron.Battle.Item;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Pieces that come quickly one after another climb a scale.</summary>
public sealed class PickupSound
{
    /// <summary>Seconds after which it begins from below.</summary>
    const double Patience = 0.5;

    /// <summary>Half tones above the first one.</summary>
    static readonly int[] scale = [0, 2, 4, 7, 9, 12, 14, 16, 19];

    double last = double.NegativeInfinity;
    int step;

    public void Play(SceneObject place)
    {
        double now = Time.Now;
        step = now - last < Patience ? Math.Min(step + 1, scale.Length - 1) : 0;
        last = now;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.GettingGoldAndExp, place, isOverride: true)?.SetTimeScale(MathF.Pow(2, scale[step] / 12f));
    }
}
