namespace Tessaron.Pvp.UI;

using Tessaron.Battle.UI;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>The bar of an enemy, in the colour of whom it fights.</summary>
public sealed class PvpEnemyHitPointGauge : Gauge
{
    /// <summary>What makes an enemy wear each of the thorns: so many times as strong as in the first wave.</summary>
    static readonly float[] grownRates = [1.5f, 3, 6];

    [Field] Image image;

    /// <summary>The least ones first.</summary>
    [Field] List<SceneObject> thorns;

    [Field] Sprite hitPointGauge1PSprite, hitPointGauge2PSprite;

    /// <param name="memberType">As it is shown: what fights the watched side belongs to the other one.</param>
    public void SetMemberType(MemberType memberType)
    {
        image.Sprite = memberType switch
        {
            MemberType.MatchPlayer => hitPointGauge1PSprite,
            MemberType.Player => hitPointGauge2PSprite,
            _ => null,
        };
        image.SetNativeSize();
    }

    /// <summary>Enemies of late waves look like the first ones, and hit much harder.</summary>
    /// <param name="rate">How many times as strong it is as in the first wave.</param>
    public void ShowGrowth(float rate)
    {
        for (int i = 0; i < thorns.Count; i++)
            thorns[i].IsActiveSelf = i == Array.FindLastIndex(grownRates, least => rate >= least);
    }
}
