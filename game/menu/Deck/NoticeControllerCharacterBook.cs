namespace Tessaron.MainMenu;

using Tessaron.Data;

/// <summary>The book of heroes owes a gift: one for every six of them.</summary>
public sealed class NoticeControllerCharacterBook : NoticeController
{
    const int HeroesPerReward = 6;

    public void Init() => SetActive(DataStore.Character.GetCharacterBookReward() < DataStore.Character.GetCharacterList().Count / HeroesPerReward);
}
