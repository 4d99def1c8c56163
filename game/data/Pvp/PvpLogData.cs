/*
 * Carries a match result for both sides; the constructor takes the two separately, derives neither
 * from the other and stores betCnt as given.
 */
namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>The result of a match.</summary>
public sealed class PvpLogData(
    PvpResultType resultOppponent, PvpResultType resultOwn, long date, long updateDate, int updateToken, int betCnt, long deleteDate)
{
    public PvpResultType resultOppponent = resultOppponent, resultOwn = resultOwn;
    public long date = date, updateDate = updateDate;
    public int updateToken = updateToken, betCnt = betCnt;
    public long deleteDate = deleteDate;
}
