/*
 * Fills a fixed set of rows with the hero's knacks, place by place, and hides the rows left over;
 * knacks beyond the last row don't appear.
 */
namespace Tessaron.Character.CharacterDetailLite;

using Tessaron.Engine;

/// <summary>The knacks on a sheet to look at.</summary>
public sealed class TechnicalAttackViewPortLite : Component
{
    [Field] List<TechnicalAttackRowLite> rowList;

    public void SetData()
    {
        var knacks = CharacterDetailLiteManager.I.CharacterData.TechnicalAttackList;
        for (int i = 0; i < rowList.Count; i++)
        {
            // The count is checked first, since a hero may have fewer knacks than there are rows.
            // An id of 0 counts as an empty slot.
            bool isThere = i < knacks.Count && knacks[i].TechnicalAttackId != 0;
            rowList[i].Object.IsActiveSelf = isThere;
            if (isThere)
                rowList[i].SetData(i);
        }
    }
}
