namespace Tessaron.PvpTop;

// The end of a league, and what the basket at home has won.
public sealed partial class PvpTopManager
{
    void UpdateLeague(Action onComplete) => onComplete();

    void GetDefensePoint(Action onComplete) => onComplete();

    void OpenDefenceLogDialog(Action onComplete) => onComplete();
}
