namespace Tessaron.Character.CharacterDetail;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The hero's traits.</summary>
public sealed class CharaMagicSkillScroll : Component
{
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect pfbRow;

    public CommonInfiniteScroll Scroll => scroll;

    public void UpdateView()
    {
        if (CharacterDetailSingleManager.I.IsDataSetting)
            scroll.ResetCount(CharacterDetailSingleManager.I.CharacterData.MagicSkillList.Count);
        else
            scroll.ResetInfo();
    }

    /// <summary>Scrolls back to where the list begins, and finds a trait that is seen there.</summary>
    public MagicSkillRow ShowFromStart(int index)
    {
        scroll.ResetCount(CharacterDetailSingleManager.I.CharacterData.MagicSkillList.Count);
        return scroll.ItemList[index].Get<MagicSkillRow>()!;
    }

    protected override void OnCreated()
    {
        scroll.Init(pfbRow, InfoChange, 0, OnScrollInit);
        CharacterDetailSingleManager.I.OnDataChangeEvent += UpdateView;
    }

    void InfoChange(CanvasRect item, int index) => item.Get<MagicSkillRow>()!.SetData(index);

    /// <summary>A finger that begins to drag on a lock moves the list.</summary>
    void OnScrollInit(List<CanvasRect> items) => items.ForEach(item => item.Get<MagicSkillRow>()!.SetScroll(scroll.Scroll));
}
