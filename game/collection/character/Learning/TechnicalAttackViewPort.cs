/*
 * Spreads the hero's knacks over a fixed set of rows whenever the hero's data change, and hides
 * the rows that have none.
 */
namespace Tessaron.Character.CharacterDetail;

using Tessaron.Engine;

/// <summary>The hero's knacks.</summary>
public sealed class TechnicalAttackViewPort : Component
{
    [Field] List<TechnicalAttackRow> rowList;

    public IReadOnlyList<TechnicalAttackRow> RowList => rowList;

    public void SetData()
    {
        var knacks = CharacterDetailSingleManager.I.CharacterData.TechnicalAttackList;
        for (int i = 0; i < rowList.Count; i++)
        {
            // The length is tested first, since reading past the end would throw. An id of 0 marks
            // an empty place.
            bool isThere = i < knacks.Count && knacks[i].TechnicalAttackId != 0;
            rowList[i].Object.IsActiveSelf = isThere;
            if (isThere)
                rowList[i].SetData(i);
        }
    }

    protected override void OnCreated() => CharacterDetailSingleManager.I.OnDataChangeEvent += SetData;
}
