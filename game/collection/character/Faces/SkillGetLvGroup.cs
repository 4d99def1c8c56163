namespace Tessaron.Character;

using Tessaron.Engine;

/// <summary>Two rows with the levels at which a hero may choose a boon.</summary>
public sealed class SkillGetLvGroup : Component
{
    const int RowMaxCount = 10;

    /// <summary>The first one is copied.</summary>
    [Field] List<SkillLvTag> tagList;

    [Field] SceneObject parent1, parent2;

    public void SetSpecialSkillsOpenLv(IReadOnlyList<int> levels)
    {
        while (tagList.Count < levels.Count)
            tagList.Add(tagList[0].Copy(tagList.Count < RowMaxCount ? parent1 : parent2));
        for (int i = 0; i < tagList.Count; i++)
        {
            tagList[i].Obj.IsActiveSelf = i < levels.Count;
            if (i < levels.Count)
                tagList[i].SetLv(levels[i]);
        }
    }
}
