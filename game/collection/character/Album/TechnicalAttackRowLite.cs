namespace Tessaron.Character.CharacterDetailLite;

using Tessaron.Engine;

/// <summary>A knack on a sheet to look at. It looks shut unless the caller says that it is open.</summary>
public sealed class TechnicalAttackRowLite : Component
{
    [Field] TechnicalAttackView skillView;
    [Field] TechnicalAttackOpenConditionsView conditionsView;

    int index;

    public void SetData(int index)
    {
        this.index = index;
        RefreshView();
    }

    public void RefreshView()
    {
        var sheet = CharacterDetailLiteManager.I;
        skillView.SetData(sheet.TechnicalDataDic[sheet.CharacterData.TechnicalAttackList[index].TechnicalAttackId]);
        conditionsView.Object.IsActiveSelf = !sheet.OpenTechnicalAttacks[index];
        if (!sheet.OpenTechnicalAttacks[index])
            conditionsView.SetData(sheet.Lv, sheet.CharacterData, index);
    }
}
