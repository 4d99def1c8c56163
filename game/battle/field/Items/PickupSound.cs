namespace Tessaron.Battle.Item;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Pieces that come quickly one after another climb a scale.</summary>
public sealed class PickupSound
{
    /// <summary>Seconds after which it begins from below.</summary>
    const double Patience = 0.5;

    /// <summary>Seconds in which pieces share a tone. Otherwise a chest would run to the top of the scale within a frame.</summary>
    const double Handful = 0.06;

    /// <summary>Half tones above the first one.</summary>
    static readonly int[] scale = [0, 2, 4, 7, 9, 12, 14, 16, 19];

    double last = double.NegativeInfinity;
    int step;

    public void Play(SceneObject place)
    {
        double pause = Time.Now - last;
        if (pause >= Handful)
        {
            step = pause < Patience ? Math.Min(step + 1, scale.Length - 1) : 0;
            last = Time.Now;
        }
        BattleUtility.I.Sound.PlaySe3D(SeDefine.GettingGoldAndExp, place, isOverride: true)?.SetTimeScale(MathF.Pow(2, scale[step] / 12f));
    }
}
