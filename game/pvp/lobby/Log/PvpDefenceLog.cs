/*
 * Fills one row of the list of attacks and passes its clicks on. Initialize wires the buttons, and
 * SetOtherUserDataLog puts an attack into the row, which can be done again with another one.
 */
namespace Tessaron.PvpTop;

using System.Globalization;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>An attack on the player's basket: who it was, how long ago, and how it ended for the player.</summary>
public sealed class PvpDefenceLog : Component
{
    [Field] PvpUserBase pvpUserBase;
    [Field] Label dateText;
    [Field] Image resultImage;
    [Field] CommonScrollButton replayButton;
    [Field] Sprite winSprite, loseSprite, drawSprite;

    PvpOtherUserDataLog? pvpOtherUserDataLog;

    public void Initialize(ScrollView scroll, Action<PvpOtherUserDataLog> replayClickCallback, Action<PvpOtherUserData> detailButtonClickCallback)
    {
        replayButton.SetScroll(scroll);
        // Reads the field at the moment of the click, so the replay is that of the attack the row
        // shows now, not of an earlier one.
        replayButton.SetClick(() => replayClickCallback(pvpOtherUserDataLog!));
        pvpUserBase.SetDetailButton(detailButtonClickCallback, scroll);
    }

    public void SetOtherUserDataLog(PvpOtherUserDataLog attack)
    {
        pvpOtherUserDataLog = attack;
        dateText.Text = TellAge(Director.I.UserCommon.GetNowTime() - attack.UpdateDate);
        // Entry means that the attacker sent no result, which counts as a win for the defender.
        resultImage.Sprite = attack.ResultOwn switch
        {
            PvpResultType.Lose => loseSprite,
            PvpResultType.Win or PvpResultType.Entry => winSprite,
            _ => drawSprite,
        };
        pvpUserBase.SetUserData(attack, isPractice: false);
        // Whom the game plays has left no record.
        replayButton.Object.IsActiveSelf = attack.DeckData.DeckVersion != FormationCheckManager.DummyDeckVersion;
    }

    /// <summary>In its largest unit.</summary>
    public static string TellAge(long seconds)
    {
        // The first arm that fits wins, and the division drops the remainder: with 60 seconds to
        // the minute, an age of 150 takes the second arm and gives 150 / 60 = 2.
        var (term, unit) = seconds switch
        {
            < UserCommonManager.UnitMinute => (1, 1),
            < UserCommonManager.UnitHour => (2, UserCommonManager.UnitMinute),
            < UserCommonManager.UnitDay => (3, UserCommonManager.UnitHour),
            _ => (4, UserCommonManager.UnitDay),
        };
        return string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "DefenceLogDateList", term), seconds / unit);
    }
}
