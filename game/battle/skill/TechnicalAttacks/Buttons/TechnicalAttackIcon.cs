/*
 * Writes the cost of one great move on its button at once, and sets the picture in the loader's
 * callback, since the sprite is looked up only then.
 */
namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Shows a great move and what it costs.</summary>
public sealed class TechnicalAttackIcon : Component
{
    [Field] Image buttonImage;
    [Field] Label useGaugeText;

    public void Initialize(TechnicalAttackData technicalAttackData)
    {
        useGaugeText.Text = technicalAttackData.UseGauge.ToString();
        string icon = technicalAttackData.IconName;
        BattleUtility.I.LoadIconTechnicalAttack(icon, () => buttonImage.Sprite = BattleUtility.I.GetAssetBundleSprite(icon));
    }
}
