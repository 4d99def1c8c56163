namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// How many tickets the player puts on the match, and whether it can begin.
public sealed partial class FormationCheckManager
{
    /// <summary>What is put on the match, and what there is.</summary>
    const string BetAndTicketsCountTemplete = "<size=36>{0}</size>/{1}";

    const int MinBetCount = 1, MaxBetCount = PvpOtherUserDataLog.MaxBetCount;

    [Field] Label betAndTicketsCountText, startPriceText;
    [Field] CommonButton betCountUpButton, betCountDownButton;

    int betCount, ticketsCount;

    public void UpdateBetCount(int betC)
    {
        int limit = Math.Min(ticketsCount, MaxBetCount);
        betCount = betC < MinBetCount ? MinBetCount : Math.Min(betC, limit);
        betAndTicketsCountText.Text = string.Format(BetAndTicketsCountTemplete, betCount, ticketsCount);
        startPriceText.Text = $"×{betCount}";
        betCountUpButton.IsEnable = betCount < limit;
        betCountDownButton.IsEnable = betCount > MinBetCount;
    }

    /// <summary>A hero who is on the way elsewhere greys the button, but a tap still says why.</summary>
    public void StartButtonActivityUpdate()
    {
        leagueLimitText.IsActiveSelf = !isPractice && isPvpOpen && ticketsCount > 0;
        if (IsHeroAway)
        {
            startButton.IsEnable = true;
            PvpTopManager.ShowStartButton(startButton, false);
            startButton.SetSE(SeDefine.ButtonOK);
            return;
        }
        startButton.SetSE(SeDefine.ClickSortieButton);
        bool isActive = isPractice || isPvpOpen && ticketsCount > 0;
        startButton.IsEnable = isActive;
        PvpTopManager.ShowStartButton(startButton, isActive);
    }

    static bool IsHeroAway => DataStore.PunitiveForce.GetAllSortieCharacters().Contains(DataStore.Character.GetSelectedPvpCharacterId());
}
