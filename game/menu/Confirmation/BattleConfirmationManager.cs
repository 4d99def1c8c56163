namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The last look before a climb: who waits there, and whether hero and basket are up to it.</summary>
public sealed class BattleConfirmationManager : Component
{
    /// <summary>The panel closes without a battle.</summary>
    public event Action? OnCloseEvent;

    public void Init() => throw new NotImplementedException();

    public void OpenAndSetData(StageNameData stage, UserStageData record) => throw new NotImplementedException();

    public void OpenAndSetData(EventStageNameData stage, UserStageData record) => throw new NotImplementedException();

    /// <summary>Stands open at once, for a player who comes back to it.</summary>
    public void Playback(StageNameData stage, UserStageData record) => throw new NotImplementedException();

    /// <inheritdoc cref="Playback(StageNameData, UserStageData)"/>
    public void Playback(EventStageNameData stage, UserStageData record) => throw new NotImplementedException();

    public void OnClose() => OnCloseEvent?.Invoke();
}
