/*
 * Switches between two tab buttons and reports a press as the number of its mission group. A press
 * only calls the callback; the buttons change their look when the owner answers with ChangeTab,
 * which it can also call by itself to set the first tab.
 */
namespace Tessaron.Cooperation;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Missions that are done once, and those that come back.</summary>
public sealed class AppliMissionTab : Component
{
    [Field] MissionSelectionButton specialTab, repeatTab;

    Action<int>? selectCallback;

    public void SetSelectCallback(Action<int>? callback) => selectCallback = callback;

    public void ChangeTab(CooperationMissionGroup group)
    {
        // Any group but Special selects the repeat tab.
        var (on, off) = group == CooperationMissionGroup.Special ? (specialTab, repeatTab) : (repeatTab, specialTab);
        on.SetOn();
        on.ExtendComplete();
        off.SetOff();
        off.StartDiminishAnimation();
    }

    /// <summary>Whether a reward waits there.</summary>
    public void SetActiveSpecial(bool isActive) => specialTab.SetActiveBadge(isActive);

    /// <inheritdoc cref="SetActiveSpecial"/>
    public void SetActiveRepeat(bool isActive) => repeatTab.SetActiveBadge(isActive);

    protected override void OnCreated()
    {
        specialTab.Init((int)CooperationMissionGroup.Special, tab => selectCallback?.Invoke(tab));
        repeatTab.Init((int)CooperationMissionGroup.Repeat, tab => selectCallback?.Invoke(tab));
        // Badges stay hidden until the owner has looked at the missions.
        SetActiveSpecial(false);
        SetActiveRepeat(false);
    }
}
