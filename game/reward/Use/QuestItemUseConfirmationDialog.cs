namespace Tessaron.Item.ItemUse.ItemStock;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Asks before a key leads to the quest that it opens, where it is spent.</summary>
public sealed class QuestItemUseConfirmationDialog : ItemQuestionDialog
{
    /// <summary>For a key that opens nothing.</summary>
    const int FirstQuest = 1;

    public void SetData(ItemData itemData) =>
        Ask(itemData.Id, itemData.IconName, Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", 12), () => GoToQuest(itemData.Id));

    static void GoToQuest(int key)
    {
        int quest = DataStore.StageName.LoadEventMaster().Where(row => row.OpenQuestItemId == key).Select(row => row.Id).DefaultIfEmpty(FirstQuest).Min();
        Director.I.Fade.FadeOut(() =>
        {
            Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Event);
            Director.I.TempData.Add(TempKey.OpenQuestId, quest);
            Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        }, FadeManager.FadeTime, true);
    }
}
