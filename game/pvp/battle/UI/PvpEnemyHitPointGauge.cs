namespace Tessaron.Pvp.UI;

using Tessaron.Battle.UI;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>The bar of an enemy, in the colour of whom it fights.</summary>
public sealed class PvpEnemyHitPointGauge : Gauge
{
    [Field] Image image;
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
}
