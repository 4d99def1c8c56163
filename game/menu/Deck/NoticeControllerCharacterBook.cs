namespace Tessaron.MainMenu;

using Tessaron.Book;
using Tessaron.Data;

/// <summary>The book of heroes owes a gift: one for every six of them.</summary>
public sealed class NoticeControllerCharacterBook : NoticeController
{
    public void Init() => SetActive(DataStore.Character.GetCharacterBookReward() < DataStore.Character.GetCharacterList().Count / CharacterBookManager.RewardConditionsCharacterCount);
}
