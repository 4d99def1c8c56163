/*
 * Shows for four status values what the next level would add, by taking the present values from
 * those reckoned for one level higher.
 */
namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What the hero is worth, and what the next level adds.</summary>
public sealed class CharaStatusGroupLvUp : CharaStatusGroup
{
    [Field] Label lvUpHpText, lvUpAtkText, lvUpLuckText, lvUpMoveText;

    public void SetStatusLvUp(CharacterData master)
    {
        var (lv, hp, atk, luck, move) = GetStatus(master);
        RefreshView(master, lv, hp, atk, luck, move);
        // At the highest level the present values serve as the next ones, so each gain is 0 and
        // hidden; below it, 120 now and 126 next give 6.
        var next = lv == CharacterLevelLimitDataManager.I.MaxLv ? (hp, atk, luck, move) : GetStatusUseLv(master, lv + 1);
        ShowGain(lvUpHpText, next.Item1 - hp);
        ShowGain(lvUpAtkText, next.Item2 - atk);
        ShowGain(lvUpLuckText, next.Item3 - luck);
        ShowGain(lvUpMoveText, next.Item4 - move);
    }

    /// <summary>Nothing is written where nothing changes.</summary>
    internal static void ShowGain(Label label, int gain)
    {
        label.Object.IsActiveSelf = gain != 0;
        label.Text = Thousands.WriteGain(gain);
    }
}
