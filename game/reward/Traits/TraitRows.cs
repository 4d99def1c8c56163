namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Traits one below the other, or a note that there are none.</summary>
public sealed class TraitRows : Component
{
    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<MagicSkillContent> skillContentList;
    [Field] SceneObject noneSkillTips;

    /// <summary>Traits that no table knows are left out.</summary>
    internal void Show(IEnumerable<(int Id, int Level, MagicSkillTarget Target)> traits, TraitTables tables, bool isResources)
    {
        var known = traits.Where(trait => tables.FindSkill(trait.Id) != null).ToList();
        noneSkillTips.IsActiveSelf = known.Count == 0;
        skillContentList.Show(known, (row, trait) => row.SetData(trait.Level, trait.Target, tables.FindSkill(trait.Id)!, isResources));
    }
}
