namespace Tessaron.PvpTop;

// Gifts for a class, a place and a day.
public sealed partial class PvpTopManager
{
    void StartClassChangeDirection(Action onComplete) => onComplete();

    void OpenStartDailyRewardDialog(Action onComplete) => onComplete();
}
