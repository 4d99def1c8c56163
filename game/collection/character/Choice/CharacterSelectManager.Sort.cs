namespace Tessaron.Character.CharacterSelect;

using Tessaron.Character.CharacterDetail;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

// In which order the heroes hang.
public sealed partial class CharacterSelectManager
{
    const string CharacterSortWardsPath = "CharacterSortWards";

    [Field] CommonButton sortButton;
    [Field] Label sortTypeText;
    [Field] CharacterSortDialog sortDialog;

    int sortIndex;

    /// <summary>The first order of each visit turns it round, to the natural one.</summary>
    bool isDescendingOrder = true;

    /// <summary>The same order once more turns the list round.</summary>
    public void OnClickSortButton(int buttonIndex)
    {
        var buttons = sortDialog.SortButtonList;
        buttons.ElementAtOrDefault(sortIndex)?.SetOff();
        buttons.ElementAtOrDefault(buttonIndex)?.SetOn();
        isDescendingOrder = buttonIndex == sortIndex && !isDescendingOrder;
        sortIndex = buttonIndex;
        DataStore.Character.SaveCharacterSortType(buttonIndex);
        userCharacterList = CharacterSortDialog.SortRefineList(userCharacterList, buttonIndex, isDescendingOrder);
        charaScroll.ResetCount(userCharacterList.Count);
        string way = isDescendingOrder ? "↓" : "↑";
        sortTypeText.Text = $"{CharacterDetailSingleManager.Text("CommonList", 4)}：{CharacterDetailSingleManager.Text(CharacterSortWardsPath, buttonIndex)} {way}";
        if (!sortDialog.Object.IsActive)
            return;
        sortDialog.SetCloseAction(OnCloseSortDialog);
        sortDialog.CloseDialog();
        foreach (var button in charaButtonDic.Values)
            button.PlayNoneAnime();
    }

    /// <summary>Now the heroes come out in their new order.</summary>
    void OnCloseSortDialog()
    {
        foreach (var button in charaButtonDic.Values)
            button.PlayPickUpAnime();
        sortDialog.SetCloseAction(null);
    }
}
