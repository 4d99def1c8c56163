/*
 * Handles a tap on a sort button: HeroOrder settles index and direction, the index is saved, and
 * CharacterSortDialog builds the list that the scroll then shows. The screen's start calls the
 * same method with the saved index.
 */
namespace Tessaron.Character.CharacterSelect;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;

// In which order the heroes hang.
public sealed partial class CharacterSelectManager
{
    const string CharacterSortWardsPath = "CharacterSortWards";

    [Field] SortFilterButton sortButton;
    [Field] Label sortTypeText;
    [Field] CharacterSortDialog sortDialog;

    readonly HeroOrder order = new();

    /// <summary>The same order once more turns the list round.</summary>
    public void OnClickSortButton(int buttonIndex)
    {
        order.Choose(buttonIndex, sortDialog.SortButtonList, sortButton);
        DataStore.Character.SaveCharacterSortType(buttonIndex);
        userCharacterList = CharacterSortDialog.SortRefineList(userCharacterList, buttonIndex, order.IsDescending);
        // InfoChange reads userCharacterList by index, so the new list has to be in place before
        // the items are filled again.
        charaScroll.ResetCount(userCharacterList.Count);
        sortTypeText.Text = order.Tell(CharacterSortWardsPath);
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
        // Cleared so that closing the dialog without a choice does not play the animation again.
        sortDialog.SetCloseAction(null);
    }
}
