/*
 * Shows one page of slots as buttons and keeps track of the chosen one in selectData, which upload
 * and download work on. BindPages connects the tabs and slot buttons. A tab sets the language or
 * the class, then UpdateList asks the server for the page at CurrentIndex and fills the buttons in
 * its callback. Only then is the first slot chosen, so that its texts come from the new page.
 */
namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Tools;

// The slots: a page of twenty for each language and class.
public sealed partial class CreatePvpDummyUserManager
{
    public static readonly Color DefaultColor = new(0.41960785f, 1, 0.47058824f), NoneDataColor = new(1, 0.34509805f, 0.7921569f);

    /// <summary>Loads the page anew.</summary>
    public void UpdateList(Action? completed) => DebugRestClient.UpdatePvpDummyUserDataList(CurrentIndex, MaxListCount, list =>
    {
        foreach (var (place, button) in dummyUserDataButtonList.Index())
        {
            int slot = CurrentIndex + place;
            // A slot that the server doesn't list gets an empty DebugSaveData, and so does each
            // one when the list is null, so that buttons don't keep data from the page before.
            button.SetData(slot, list?.Find(data => data.Id == slot) ?? new(), Define.Localize(localizeType));
        }
        // Something else may lie in the chosen slot by now.
        if (selectData != null)
            SetSelectDummyUserDataButton(selectData);
        EnableDummyUserDataButton();
        completed?.Invoke();
    });

    /// <summary>
    /// Sets the choice and its texts but no colours; EnableDummyUserDataButton has to follow, as it
    /// does after each call here.
    /// </summary>
    public void SetSelectDummyUserDataButton(DummyUserDataButton button)
    {
        selectData = button;
        selectDataIdText.Text = button.PvpDummyUserSaveData?.Id ?? DummyUserDataButton.NoId;
        selectDataNameText.Text = button.PvpDummyUserSaveData?.Name ?? DummyUserDataButton.NoName;
        selectDataNameText.Language = button.Font;
    }

    /// <summary>Tells by their colours which slots are filled, and which one is chosen.</summary>
    public void EnableDummyUserDataButton()
    {
        foreach (var button in dummyUserDataButtonList)
            button.SetButton(button != selectData, button.DebugSaveData != null ? DefaultColor : NoneDataColor);
    }

    public void EnableLocalizeTypeButton()
    {
        foreach (var button in pageLocalizeTypeButtonList)
            button.IsUsable = true;
        // Only Japanese pages are copied into other languages.
        dataCopyButtonButton.Object.IsActiveSelf = localizeType == LocalizeType.Japanese;
    }

    public void EnablePageButton()
    {
        foreach (var button in pageClassButtonList)
            button.IsUsable = true;
    }

    void BindPages()
    {
        // Tabs are matched to languages by position: the first is Japanese, the next the value
        // after it. Their order has to follow the enum.
        foreach (var (place, tab) in pageLocalizeTypeButtonList.Index())
            tab.Clicked = () =>
            {
                (localizeType, localizeTypeStartIndex) = (LocalizeType.Japanese + place, StartOf(LocalizeType.Japanese + place));
                // Needs the new localizeType for the copy button, and frees all tabs, so the
                // pressed one is switched off after it.
                EnableLocalizeTypeButton();
                tab.IsUsable = false;
                UpdateList(SelectFirst);
            };
        foreach (var (place, tab) in pageClassButtonList.Index())
            tab.Clicked = () =>
            {
                // Class tabs count up from Beginner in the same way.
                pvpClass = PvpClass.Beginner + place;
                EnablePageButton();
                tab.IsUsable = false;
                UpdateList(SelectFirst);
            };
        // Marks the first tab of both rows as the current one, without loading a page.
        pageLocalizeTypeButtonList[0].IsUsable = pageClassButtonList[0].IsUsable = false;
        foreach (var button in dummyUserDataButtonList)
            button.SetButtonClick(() =>
            {
                SetSelectDummyUserDataButton(button);
                EnableDummyUserDataButton();
            });
    }

    void SelectFirst()
    {
        SetSelectDummyUserDataButton(dummyUserDataButtonList[0]);
        EnableDummyUserDataButton();
    }

    void ReloadPage(Action? completed = null)
    {
        ShowOverlay();
        UpdateList(() =>
        {
            // Hidden before completed runs, so that a dialog opened there isn't covered.
            HideOverlay();
            completed?.Invoke();
        });
    }

    /// <summary>
    /// Any language not named here gets the start of the Japanese slots.
    /// </summary>
    static int StartOf(LocalizeType language) => language switch
    {
        LocalizeType.English => EnglishStartIndex,
        LocalizeType.Korean => KoreanStartIndex,
        LocalizeType.TraditionalChinese => TraditionalChineseStartIndex,
        LocalizeType.SimplifiedChinese => SimplifiedChineseStartIndex,
        _ => JapaneseStartIndex,
    };

    /// <summary>Puts a row into the account that is there.</summary>
    void LoadDummyUserData() => ToolDialogs.AskYesOrNo("データを読み込みますか?", () =>
    {
        // Text without a number is passed over in silence; a number without a row gets the second
        // message.
        if (ToolText.Read(pvpDummyUserIdInputField.Text) is { } id)
            ToolDialogs.Note(SetDummyUserData(id) ? "データのロード完了しました。" : "データが存在しません。");
    });
}
