namespace Tessaron.Character;

using Tessaron.Data;

/// <summary>What it takes to open a trait.</summary>
public sealed class MagicSkillOpenConditionsView : OpenConditionsView
{
    public void SetData(int charaLv, CharacterData master, int index) =>
        Show(charaLv, master.MagicSkillList[index].ReleaseLevel, master.MagicSkillList[index].ReleaseItemList);
}
