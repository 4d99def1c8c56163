/*
 * Fills one row of a list of knacks: the icon sets itself up from the data, the name is copied,
 * and the detail text is put together by TechnicalAttackView.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using TechnicalAttackIcon = Tessaron.Battle.TechnicalAttack.TechnicalAttackIcon;

/// <summary>A knack of the hero in battle, and what it does.</summary>
public sealed class TechnicalAttackDetailContent : Component
{
    [Field] TechnicalAttackIcon icon;
    [Field] Label nameText, detailText;

    public void SetCharacterTechnicalAttack(TechnicalAttackData technicalAttackData)
    {
        icon.Initialize(technicalAttackData);
        nameText.Text = technicalAttackData.TechnicalAttackName;
        detailText.Text = TechnicalAttackView.Describe(technicalAttackData);
    }
}
