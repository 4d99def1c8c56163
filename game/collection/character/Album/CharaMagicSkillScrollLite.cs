/*
 * Gives the scroll one row for each trait of the hero held by CharacterDetailLiteManager and fills
 * each by its index, so the hero must be set before UpdateCountView.
 */
namespace Tessaron.Character.CharacterDetailLite;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The traits on a sheet to look at.</summary>
public sealed class CharaMagicSkillScrollLite : Component
{
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect pfbRow;

    public void UpdateCountView() => scroll.Init(pfbRow, InfoChange, CharacterDetailLiteManager.I.CharacterData.MagicSkillList.Count);

    public void InfoChange(CanvasRect row, int index) => row.Get<MagicSkillRowLite>()!.SetData(index);
}
