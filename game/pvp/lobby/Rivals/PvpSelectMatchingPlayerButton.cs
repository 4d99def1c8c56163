namespace Tessaron.PvpTop;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Somebody who can be dared; of rivals it says how strong they are and what a win is worth.</summary>
public sealed class PvpSelectMatchingPlayerButton : Component
{
    [Field] PvpUserBase pvpUserBase;
    [Field] Label? matchingLevelText, gettingPointText;
    [Field] CommonScrollButton commonScrollButton;

    /// <summary>Of the word for how strong a rival is.</summary>
    [Field] Color strongerColor, equalColor, weakerColor;

    PvpOtherUserData? pvpOtherUserData;

    public CommonScrollButton CommonScrollButton => commonScrollButton;

    /// <param name="scroll">The list in which it stands, if any.</param>
    public void Initialize(ScrollView? scroll, Action<PvpOtherUserData> buttonClickCallback, Action<PvpOtherUserData> detailButtonClickCallback)
    {
        commonScrollButton.SetScroll(scroll);
        commonScrollButton.SetClick(() => buttonClickCallback(pvpOtherUserData!));
        pvpUserBase.SetDetailButton(detailButtonClickCallback, scroll);
    }

    public void SetUserData(PvpOwnUserData own, PvpOtherUserData other, bool isFriend)
    {
        pvpOtherUserData = other;
        pvpUserBase.SetUserData(other, isFriend);
        if (isFriend)
            return;
        var (term, color) = (other.BattlePoint - own.BattlePoint) switch
        {
            >= PvpTopManager.HigherJudgGapPoint => (27, strongerColor),
            <= PvpTopManager.LowerJudgGapPoint => (28, weakerColor),
            _ => (26, equalColor),
        };
        matchingLevelText!.Text = Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", term);
        matchingLevelText.Color = color;
        gettingPointText!.Text = $"＋{PvpTopManager.GettingBattlePoint(PvpResultType.Win, own.BattlePoint, other.BattlePoint)}";
    }
}
