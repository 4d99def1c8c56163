namespace Tessaron.Gacha.CharacterGacha;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The one hero who was found, and the way to the next.</summary>
public sealed class SingleCharacterGachaResultDialog : GachaResultDialog
{
    [Field] CharacterOneByOneResultDialog oneByOneResultDialog;
    [Field] GachaCharaButton charaButton;
    [Field] GachaSingleButton singleButton;

    /// <summary>Says what became of a twin for whom there is no use any more.</summary>
    [Field] Label changeItemTips;

    UserCharacterData userChara;
    (int Count, Rarity Rarity) over;
    int index;

    protected override int Count => 1;
    protected override OneByOneResultDialog OneByOne => oneByOneResultDialog;

    string Name => CharacterBehaviourManager.I.GetCharaName(userChara.Id);

    /// <param name="index">The banner's place in the list.</param>
    public void SetDataAndOpen(UserCharacterData userChara, int index, (int Count, Rarity Rarity) over)
    {
        (this.userChara, this.index, this.over) = (userChara, index, over);
        ShowOneByOne(GachaMode.Single, resources => oneByOneResultDialog.Register(resources, userChara));
    }

    /// <summary>Shows the price of the next shake anew.</summary>
    public void UpDataView() => singleButton.UpDataView();

    protected override void OnCreated()
    {
        base.OnCreated();
        Shakes.PageViewUpdated += UpDataView;
    }

    protected override void ShowFind(int index) => oneByOneResultDialog.SetDataAndOpen(userChara, over, isLast: true);

    protected override void ShowAll()
    {
        SetTitle(Name);
        charaButton.SetCharaData(userChara, over);
        changeItemTips.Object.IsActiveSelf = over.Count > 0;
        if (over.Count > 0)
            changeItemTips.Text = CharacterOneByOneResultDialog.TellChange(over);
        singleButton.SetData(index);
    }

    protected override void Share() => ShareOne(Name);
}
