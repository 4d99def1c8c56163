/*
 * Shows hit points as a number and two bars of equal length, one of which appears only in danger.
 * UIManager keeps two of these: one that is told of each change, and one that is lent to panels
 * and filled when it is lent.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The hero's portrait with his hit points.</summary>
public sealed class UIPlayerHitPoint : Component
{
    public BattleButton characterButton;
    [Field] Image characterIconImage, hitPointGauge, dangerGauge;
    [Field] Number nowHitPointNumber;
    [Field] UIOutlineGlow uIOutlineGlow;

    /// <param name="characterDetailDialog">Tells more when the portrait is tapped; null where there is no time for it.</param>
    public void Initialize(CharacterDetailDialog? characterDetailDialog, BattleCharacterData characterData)
    {
        if (characterDetailDialog != null)
            characterButton.SetClick(characterDetailDialog.OpenDialog);
        string icon = characterData.Data.IconName;
        BattleUtility.I.LoadCharacterIcon(icon, () => characterIconImage.Sprite = BattleUtility.I.GetAssetBundleSprite(icon));
    }

    public void SetNowHitPoint(float maxHitPoint, float nowHitPoint)
    {
        // The fraction is cut off while the bars keep it: 45.7 of 100 shows 45 and fills 0.457.
        // The maximum must be above zero.
        nowHitPointNumber.SetNumber((int)nowHitPoint, NumberStandard.Center, NumberKind.Comma);
        hitPointGauge.FillAmount = dangerGauge.FillAmount = nowHitPoint / maxHitPoint;
        // Reads the share just set, so the limit itself already counts as danger.
        dangerGauge.Enabled = hitPointGauge.FillAmount <= PlayerGauge.DangerRate;
    }

    public void SetOutlineColor(Color color, bool isActive)
    {
        uIOutlineGlow.Color = color;
        SetOutlineActivity(isActive);
    }

    public void SetOutlineActivity(bool isActive) => uIOutlineGlow.Enabled = isActive;
}
