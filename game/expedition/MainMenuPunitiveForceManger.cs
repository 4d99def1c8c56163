namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Knows which expeditions of the player are on their way.</summary>
public sealed class MainMenuPunitiveForceManger : Component
{
    const int NoneId = -1;

    List<int>? canNotSortieCharacterList, sortieingEventQuestIdLsit;

    /// <summary>The heroes who are away.</summary>
    public IReadOnlyList<int> CanNotSortieCharacterList => Read(ref canNotSortieCharacterList);

    /// <summary>The events where somebody is.</summary>
    public IReadOnlyList<int> SortieingEventQuestIdLsit => Read(ref sortieingEventQuestIdLsit);

    /// <summary>Reads the player's files anew.</summary>
    public void SetData()
    {
        var away = DataStore.PunitiveForce.GetPunitiveList().FindAll(force => force.IsSortie);
        canNotSortieCharacterList = [.. away.SelectMany(force => force.CharacterList).Where(id => id != NoneId)];
        sortieingEventQuestIdLsit = [.. away.Select(force => force.Id)];
    }

    List<int> Read(ref List<int>? list)
    {
        if (list == null)
            SetData();
        return list!;
    }
}
