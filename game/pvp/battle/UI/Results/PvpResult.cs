/*
 * Runs the result screen from the last hit to the moment when the player may choose how to go on.
 * Initialize must come first, as it puts the watched side in front; ResultStart then fixes the
 * outcome, books the gain of a league match and starts two things side by side. One is the opening
 * motion, the other the request for the opponent's data, whose answer leads to the report to the
 * server. Judge joins them: it starts after the motion and waits for isCompleteSendPvpResult.
 * PlayJudge then shows the verdict and the opponent's card, and ListenToBackKey opens the screen
 * to input.
 */
namespace Tessaron.Pvp.UI;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.PvpTop;
using Tessaron.Util;

/// <summary>Who has won, what it brings, and the ways on. Both heroes land on a bough and shake hands.</summary>
public sealed partial class PvpResult : Component
{
    const string AnimationNameRating = "RatingAnimation", AnimationNameWin = "Win", AnimationNameDraw = "Draw", AnimationNameLose = "Lose";
    const string AnimationNameMatchPlayer = "MatchPlayer", AnimationNameFriendPlayer = "FriendPlayer";

    /// <summary>Only lets the heroes land: one of them has fallen, and nothing is to be counted.</summary>
    const string AnimationNameLand = "LandAnimation";

    /// <summary>Seconds until the hearts meet and are heard, and how long they count then.</summary>
    const float HeartSoundTime = 1.55f, CountTime = 0.9f;

    const float VibrationTime = 0.2f;
    const int VibrationWidth = 30;

    /// <summary>Trembling decides nothing: it has dice of its own.</summary>
    readonly RandomGenerator random = new(0);

    [Field] Animator resultAnimator;
    [Field] SceneObject loadingMarkObject, gettingRewardObject, totalPointObject, gettingGoldObject;
    [Field] CharaSkeletonGraphicView skeletonAnimation1p, skeletonAnimation2p;
    [Field] Image heartHitPointImage1p, heartHitPointImage2p;
    [Field] Label heartHitPointText1P, heartHitPointText2P, gettingPointText, totalPointText, gettingGoldText;
    [Field] PvpUserBase pvpUserBase;

    /// <summary>Lies over all until the buttons have come; a tap on it hurries what moves.</summary>
    [Field] Button touchEvent;

    MatchOutcome outcome;
    PvpReplayLogData pvpBattleData = new();
    PvpUserData ownUserData = new(), matchUserData = new();
    WatchPlayerType watchPlayer;
    /// <summary>
    /// The last two are set when answers arrive: isCompleteSendPvpResult releases Judge, and
    /// isExistMatchPlayerData, true only for fresh data from the server, helps PlayJudge to choose
    /// the card's motion.
    /// </summary>
    bool isPractice, isRematch, isReplay, isCompleteSendPvpResult, isExistMatchPlayerData;
    /// <summary>
    /// The motion begun last. Count and Vibrate stop as soon as it is no longer the rating.
    /// </summary>
    string nowAnimationName = "";

    /// <summary>Against one's own basket, in a practice that nobody has handed over: no server knows of it.</summary>
    bool IsNobody => matchUserData.Id == "" || matchUserData.Id == ownUserData.Id;

    static BattleUtility Hub => BattleUtility.I;

    public void Initialize(PvpReplayLogData pvpBattleData, WatchPlayerType watchPlayer, bool isPractice, bool isRematch, bool isReplay)
    {
        (this.pvpBattleData, this.watchPlayer, this.isPractice, this.isRematch, this.isReplay) = (pvpBattleData, watchPlayer, isPractice, isRematch, isReplay);
        (ownUserData, matchUserData) = PvpDefine.PutWatchedFirst(watchPlayer, pvpBattleData.OwnData, pvpBattleData.MatchPlayerData);
        // Hero and icon of the second side get the same dye. A CharacterIcon must lie below
        // pvpUserBase, or this line throws.
        skeletonAnimation2p.Dye = pvpUserBase.Object.GetBelow<CharacterIcon>()!.Dye = TwinLivery.Find(ownUserData, matchUserData);
        Show(skeletonAnimation1p, ownUserData);
        Show(skeletonAnimation2p, matchUserData);
        ConnectButtons();
    }

    /// <param name="ownRate">What the watched side has left of its hearts.</param>
    public void ResultStart(float ownRate, float otherRate)
    {
        // Whole percents decide, not the rates: 0.421 and 0.426 both round up to 43, which makes a
        // draw.
        outcome = MatchOutcome.Of(ownRate, otherRate);
        Hub.Sound.StopBgm();
        Hub.Sound.StopSe(SeDefine.LowHitPoint);
        Object.IsActiveSelf = true;
        Object.SiblingIndex = int.MaxValue;
        Hub.Time.GameStop(Object);
        Director.I.BackKey.ClearList();
        Director.I.Overlay.SetEnableCover(false);
        (heartHitPointImage1p.FillAmount, heartHitPointImage2p.FillAmount) = (Math.Max(ownRate, 0), Math.Max(otherRate, 0));
        ShowPercent(1);
        ShowButtons();
        bool isLeague = !isPractice && !isReplay;
        gettingRewardObject.IsActiveSelf = totalPointObject.IsActiveSelf = isLeague;
        // Must run once for a match, since Settle adds gold and points to what is stored each
        // time. Practice and replays get a default gain of zeros and save nothing.
        ShowGain(isLeague ? outcome.Settle(ownUserData, matchUserData) : default);
        if (outcome.IsFallen)
            StartRoutine(PlayAnimation(AnimationNameLand, () => StartRoutine(Judge()), isSkippable: false));
        else
        {
            Hub.Sound.PlaySe(SeDefine.PvpTimesupHitPoint, HeartSoundTime);
            // The hearts start from zero here and are counted up by Count. After a fall the final
            // numbers set above stay.
            ShowPercent(0);
            StartRoutine(PlayAnimation(AnimationNameRating, () => StartRoutine(Judge()), isSkippable: false));
        }
        Director.I.Dialog.IsLoadingManual = true;
        // Each of these branches must end in ShowOpponent: it sets isCompleteSendPvpResult or
        // starts the report that does, and without that Judge would wait forever.
        if (IsNobody)
            ShowOpponent(matchUserData.GetPvpOtherUserData(), false);
        else
            PvpRestClient.GetPvpOpponentUserData(matchUserData.Id, player => ShowOpponent(player, true), _ => ShowOpponent(matchUserData.GetPvpOtherUserData(), false));
    }

    /// <summary>Called by the motion when the hearts meet: they tremble and begin to count.</summary>
    public void StartVibration()
    {
        StartRoutine(Vibrate(heartHitPointText1P.Object));
        StartRoutine(Vibrate(heartHitPointText2P.Object));
        StartRoutine(Count());
    }

    /// <summary>Called by the motion when both heroes come down.</summary>
    public void StartLandAnimation()
    {
        Land(skeletonAnimation1p);
        Land(skeletonAnimation2p);
    }

    static void Land(CharaSkeletonGraphicView hero)
    {
        var player = hero.Skeleton.Figure.Player;
        player.Set("Land", isLoop: false).Completed += _ => player.Set("Wait", isLoop: true);
    }

    static void Show(CharaSkeletonGraphicView figure, PvpUserData player)
    {
        // If no character is found for the id, the figure is left as it is.
        if (Hub.GetCharacterData(player.DeckCharacterData.Id) is { } hero)
            figure.SetSkeleton(hero.ModelName, hero.AdjustScale, hero.AdjustMix);
    }

    /// <param name="share">Of what is shown in the end.</param>
    void ShowPercent(float share)
    {
        heartHitPointText1P.Text = Write(outcome.Own);
        heartHitPointText2P.Text = Write(outcome.Other);

        // The cast cuts off fractions: 43 percent at a share of 0.5 shows 21. A share of 1 gives
        // the exact number.
        string Write(int percent) => string.Create(CultureInfo.InvariantCulture, $"{(int)(percent * share)}<size=24>%</size>");
    }

    void ShowGain(MatchGain gain)
    {
        gettingPointText.Text = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Battle, "Duel_Points", -1), gain.Points);
        totalPointText.Text = Thousands.Write(gain.Total);
        gettingGoldText.Text = $"+{Thousands.Write(gain.Gold)}";
        gettingGoldObject.IsActiveSelf = gain.Gold > 0;
    }

    /// <param name="isKnown">Whether the server has told of them as they are now.</param>
    void ShowOpponent(PvpOtherUserData player, bool isKnown)
    {
        // The answer may come after the screen has gone.
        if (!this.IsAlive())
            return;
        isExistMatchPlayerData = isKnown;
        pvpUserBase.SetUserData(player, isPractice);
        pvpUserBase.SetDetailButton(OpenDetails, null);
        // Practice and replays have nothing to report, so Judge is released at once.
        if (isPractice || isReplay)
            isCompleteSendPvpResult = true;
        else
            new ResultReport(ownUserData, matchUserData, outcome.Result, () => isCompleteSendPvpResult = true, Fail).Send(pvpBattleData);
    }

    void Fail(int code)
    {
        // The flag stays unset here, so Judge goes on waiting and no verdict is shown; closing the
        // error leaves the match.
        if (this.IsAlive())
            Director.I.Dialog.OpenErrorDialog(code).AddCloseAction(End);
    }

    /// <summary>Waits until the server knows of the match.</summary>
    IEnumerator<Wait> Judge()
    {
        loadingMarkObject.IsActiveSelf = true;
        while (!isCompleteSendPvpResult)
            yield return Wait.NextFrame;
        if (IsNobody)
        {
            PlayJudge();
            yield break;
        }
        // Both answers lead to PlayJudge, so a failed question can't hold up the verdict. The
        // rematch button is left alone only if the server answers that there is no maintenance.
        PvpRestClient.GetPvpMaintenance(
            maintenance =>
            {
                if (maintenance.IsMaintenance)
                    HideRematch();
                PlayJudge();
            },
            _ =>
            {
                HideRematch();
                PlayJudge();
            });
    }

    void PlayJudge()
    {
        if (!this.IsAlive())
            return;
        loadingMarkObject.IsActiveSelf = false;
        Director.I.Dialog.IsLoadingManual = false;
        bool isWin = outcome.Result == PvpResultType.Win;
        Hub.Sound.PlayBgm(isWin ? BgmDefine.PvpResultWin : BgmDefine.PvpResultLose);
        if (isWin)
            Hub.Sound.PlaySe(SeDefine.PvpWin);
        // In a draw neither hero gets a new motion.
        if (outcome.Result != PvpResultType.Draw)
        {
            skeletonAnimation1p.Skeleton.Figure.Player.Set(isWin ? "Rejoice" : "Sob", isLoop: true);
            skeletonAnimation2p.Skeleton.Figure.Player.Set(isWin ? "Sob" : "Rejoice", isLoop: true);
        }
        string judge = outcome.Result switch
        {
            PvpResultType.Win => AnimationNameWin,
            PvpResultType.Draw => AnimationNameDraw,
            _ => AnimationNameLose,
        };
        // MatchPlayer needs an opponent who is no friend and whose data came from the server; all
        // others get the motion for friends.
        string opponent = !matchUserData.IsFriend && isExistMatchPlayerData ? AnimationNameMatchPlayer : AnimationNameFriendPlayer;
        StartRoutine(PlayAnimation(judge, () => StartRoutine(PlayAnimation(opponent, ListenToBackKey, isSkippable: true)), isSkippable: true));
    }

    void ListenToBackKey()
    {
        // Until now this lay over the buttons and caught the taps.
        touchEvent.Object.IsActiveSelf = false;
        Director.I.BackKey.AddKeyCallback(Object, End, isEnabled: true);
        Director.I.BackKey.SetEnabled(true);
        StartRoutine(InputPause.OutlastDoubleStroke());
    }

    /// <summary>
    /// Plays one motion to its end and then calls back, which is how the motions are chained.
    /// Without isSkippable, taps are still caught by touchEvent but do nothing, and the back key is
    /// off.
    /// </summary>
    IEnumerator<Wait> PlayAnimation(string name, Action callback, bool isSkippable)
    {
        // The card and the buttons come while the judgement stays.
        int layer = name is AnimationNameMatchPlayer or AnimationNameFriendPlayer ? 1 : 0;
        nowAnimationName = name;
        Director.I.BackKey.SetEnabled(isSkippable);
        touchEvent.Object.IsActiveSelf = true;
        if (isSkippable)
        {
            touchEvent.Clicked = Skip;
            Director.I.BackKey.AddKeyCallback(touchEvent.Object, Skip, isEnabled: true);
        }
        resultAnimator.Play(name, 0, layer);
        resultAnimator.Advance(0);
        // The name is checked too, so that another motion still current on this layer, even a
        // finished one, doesn't end the wait.
        while (resultAnimator.GetCurrent(layer) is var now && (!now.Is(name) || now.Time < 1))
            yield return Wait.NextFrame;
        // Cleared before the callback, because that may start the next motion or set the back key,
        // and clearing later would undo it.
        touchEvent.Clicked = null;
        Director.I.BackKey.ClearList();
        Director.I.BackKey.SetEnabled(false);
        callback();

        // Only jumps to the end; the loop above then finishes as usual, so the callback still runs
        // just once.
        void Skip() => resultAnimator.Play(name, 1, layer);
    }

    IEnumerator<Wait> Count()
    {
        // Runs on unscaled time, as ResultStart has stopped the game. After 0.45 of the 0.9
        // seconds half of each number is shown.
        for (float time = 0; time < CountTime && nowAnimationName == AnimationNameRating; time += Time.UnscaledDelta)
        {
            ShowPercent(time / CountTime);
            yield return Wait.NextFrame;
        }
        // Also reached when the motion changes early, so the full numbers stand in any case.
        ShowPercent(1);
    }

    IEnumerator<Wait> Vibrate(SceneObject text)
    {
        var start = text.LocalPosition;
        for (float timer = VibrationTime; timer > 0 && nowAnimationName == AnimationNameRating; timer -= Hub.Time.Ignore0UnscaledDeltaTime)
        {
            // Each offset is taken from the start, not from the last place, so the text can't
            // drift. The width shrinks with the time left: at 0.1 of 0.2 seconds it is half of
            // VibrationWidth.
            text.LocalPosition = start + new Vector2(random.Range(-VibrationWidth, VibrationWidth), random.Range(-VibrationWidth, VibrationWidth)) * (timer / VibrationTime);
            yield return Wait.NextFrame;
        }
        text.LocalPosition = start;
    }
}
