namespace Tessaron.Character;

using Tessaron.Data;

/// <summary>What it takes to learn a knack.</summary>
public sealed class TechnicalAttackOpenConditionsView : OpenConditionsView
{
    public void SetData(int charaLv, CharacterData master, int index) =>
        Show(charaLv, master.TechnicalAttackList[index].ReleaseLevel, master.TechnicalAttackList[index].ReleaseItemList);
}
