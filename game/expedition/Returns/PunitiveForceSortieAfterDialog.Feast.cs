namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The party is back: gold and experience fly up, then the chests open one after the other. All of it has been given already.
public sealed partial class PunitiveForceSortieAfterDialog
{
    /// <summary>Whole chests that the row shows at once, and how far it moves for each further one.</summary>
    public const int ViewportInsideQuantity = 10, ScrollMoveAmount = 93;

    const float GoldExpTextTime = 0.5f, GoldAnimationTime = 1, AnimationFlyTime = 1, AnimationPlusFlyTime = 0.5f;

    /// <summary>Of each kind. Every second one flies as long as its turn says, the others as they like.</summary>
    const int EffectCount = 40, EffectRate = 2;

    const string Templete = Thousands.Format;

    [Field] SpokenMotion completeSkeleton;

    /// <summary>Hangs where the words come to rest.</summary>
    [Field] SceneObject greeting;

    /// <summary>How far to the side the window is: when the party comes home before one's eyes, it leaves first. With the second key it is another one.</summary>
    [Field] Curve completeCurve, completedCurve;
    [Field] CanvasRect dialogTrs;
    [Field] TextAnim goldText, expText;
    [Field] OffLineAnime tplAniGold, tplAniExp;

    /// <summary>Shines on the counter when the gold has arrived.</summary>
    [Field] SceneObject goldEffect;

    [Field] ScrollView treasureScroll;
    [Field] PunitiveForceResultReward treasureTemplate;
    [Field] SceneObject noneTreasureTips;
    [Field] Curve treasureScrollCurve;
    [Field] CommonButton skipButton;

    readonly List<PunitiveForceResultReward> dropItemIconList = [];
    Routine? treasureBoxCoro;
    int openItemIndex;
    InputPause pause;

    /// <summary>What must be over before anything can be tapped.</summary>
    int openingActs;

    IReadOnlyList<PunitiveForceTreasureData> Treasures => homecoming!.Treasures;

    /// <summary>All chests are open at once, and are seen by whoever strikes twice.</summary>
    public void TreasureAnimationSkip()
    {
        OpenAllTreasures();
        TreasureAnimationEnd();
        StartRoutine(InputPause.OutlastDoubleStroke());
    }

    public void StopTreasureBoxCoro() => treasureBoxCoro?.Stop();

    /// <summary>Nothing can be tapped until the words have been said, and gold and experience fly.</summary>
    void CompleteSkeleton()
    {
        openingActs = 2;
        pause.HoldCover();
        pause.HoldBackKey();
        greeting.IsActiveSelf = false;
        completeSkeleton.Play(() =>
        {
            greeting.IsActiveSelf = true;
            EndOpeningAct();
        });
        Director.I.Sound.PlaySe(SeDefine.PunitiveForceComplete);
    }

    void EndOpeningAct()
    {
        if (--openingActs == 0)
            pause.End();
    }

    IEnumerator<Wait> SlideEnumerator()
    {
        bool isBack = false;
        for (float time = 0; time < completeCurve.Keys[^1].Time; time += Time.UnscaledDelta)
        {
            if (!isBack && time >= completeCurve.Keys[1].Time)
            {
                isBack = true;
                SetComplete(true);
            }
            Slide(completeCurve.At(time));
            yield return Wait.NextFrame;
        }
        Slide(completeCurve.Keys[^1].Value);
        yield return Wait.For(RunGoldExpAnime());
    }

    IEnumerator<Wait> SlideEnumeratorCompleted()
    {
        dialogAnimator.SetBool(IsOpenAnimationName, true);
        dialogAnimator.Play(StayAnimationState);
        for (float time = 0; time < completedCurve.Keys[^1].Time; time += Time.UnscaledDelta)
        {
            Slide(completedCurve.At(time));
            yield return Wait.NextFrame;
        }
        Slide(completedCurve.Keys[^1].Value);
        yield return Wait.For(RunGoldExpAnime());
    }

    /// <summary>Who goes early has the gold of closed chests, too.</summary>
    static void ShowAllGold()
    {
        var status = Director.I.UserCommon;
        status.SetGoldEventValue(DataStore.User.GetTotalGold() - status.CurrentGold);
        status.SetGemEventValue(DataStore.User.GetTotalGem() - status.CurrentGem);
    }

    void Slide(float x) => dialogTrs.Offset = dialogTrs.Offset with { X = x };

    IEnumerator<Wait> RunGoldExpAnime()
    {
        var (gold, exp) = (homecoming!.Gold, homecoming.Exp);
        if (gold != 0)
            goldText.ChangeValue(gold, time: GoldExpTextTime, format: Templete);
        if (exp != 0)
            expText.ChangeValue(exp, time: GoldExpTextTime, format: Templete);
        if (gold != 0 || exp != 0)
            yield return Wait.RealSeconds(GoldExpTextTime);
        if (gold != 0)
        {
            Fly(tplAniGold, goldText, headerManager.GoldText.Object.Place);
            headerManager.UpdateGoldWaitToStartAnimation(gold, GoldAnimationTime, GoldAnimationTime);
            Director.I.Sound.PlaySe(SeDefine.ManyGold);
        }
        if (exp != 0)
        {
            var tag = headerManager.UserInfoTag;
            Fly(tplAniExp, expText, tag.RankCenterTransform);
            tag.SetExperienceCallBak();
            tag.SetExpAnimationWaitTime(GoldAnimationTime);
            Director.I.UserCommon.SetExperienceAddCompleteCallBak(OpenNextTreasure);
            Director.I.UserCommon.ExperiencePerformance();
        }
        EndOpeningAct();
        if (gold != 0)
        {
            yield return Wait.RealSeconds(GoldAnimationTime);
            goldEffect.IsActiveSelf = false;
            goldEffect.IsActiveSelf = true;
        }
        if (exp == 0)
            OpenNextTreasure();
    }

    static void Fly(OffLineAnime template, TextAnim from, Place target)
    {
        for (int i = 0; i < EffectCount; i++)
        {
            float further = i % EffectRate == 0 ? RandomGenerator.Global.Range(0, AnimationPlusFlyTime) : AnimationPlusFlyTime * i / EffectCount;
            var coin = template.Copy(CommonBehaviourManager.I.CanvasSecond);
            coin.Position = from.Position;
            coin.Init(target, AnimationFlyTime + further);
        }
    }

    void BeginItemScroll()
    {
        treasureScroll.Enabled = true;
        treasureScroll.Changed = null;
        treasureScroll.Content.Offset = treasureScroll.Content.Offset with { X = 0 };
        skipButton.SetClick(TreasureAnimationSkip);
        skipButton.Object.IsActiveSelf = okButton.Object.IsActiveSelf = false;
        openItemIndex = 0;
    }

    void InitItemScroll()
    {
        noneTreasureTips.IsActiveSelf = Treasures.Count == 0;
        treasureScroll.Object.IsActiveSelf = Treasures.Count > 0;
        while (dropItemIconList.Count < Treasures.Count)
            dropItemIconList.Add(treasureTemplate.Copy(treasureScroll.Content.Object));
        for (int i = 0; i < dropItemIconList.Count; i++)
        {
            dropItemIconList[i].Object.IsActiveSelf = i < Treasures.Count;
            if (i < Treasures.Count)
                dropItemIconList[i].SetStatus(Treasures[i], OpenNextTreasure);
        }
    }

    /// <summary>Each chest calls it again when it lies open.</summary>
    void OpenNextTreasure()
    {
        if (openItemIndex == 0)
            skipButton.Object.IsActiveSelf = true;
        if (openItemIndex >= Treasures.Count)
        {
            TreasureAnimationEnd();
            return;
        }
        ItemPatternBehaviourManager.I.SetGoldGemText(Treasures[openItemIndex].Item);
        if (openItemIndex > ViewportInsideQuantity)
        {
            StopTreasureBoxCoro();
            treasureBoxCoro = StartRoutine(TreasureBoxScroll(openItemIndex + 1));
        }
        dropItemIconList[openItemIndex++].OpenStart();
    }

    /// <summary>The head counts also what nobody saw jump out.</summary>
    void OpenAllTreasures()
    {
        for (; openItemIndex < Treasures.Count; openItemIndex++)
            ItemPatternBehaviourManager.I.SetGoldGemText(Treasures[openItemIndex].Item);
        foreach (var chest in dropItemIconList.Take(Treasures.Count))
            chest.AnimationEnd();
        StopTreasureBoxCoro();
    }

    IEnumerator<Wait> TreasureBoxScroll(int index)
    {
        var content = treasureScroll.Content;
        float start = content.Offset.X;
        float target = -MathF.Min((index - ViewportInsideQuantity) * ScrollMoveAmount, content.Size.X - treasureScroll.Viewport.Size.X);
        for (float time = 0; time < treasureScrollCurve.Keys[^1].Time; time += Time.UnscaledDelta)
        {
            content.Offset = new(start + (target - start) * Math.Clamp(treasureScrollCurve.At(time), 0, 1), 0);
            yield return Wait.NextFrame;
        }
    }

    void TreasureAnimationEnd()
    {
        skipButton.Object.IsActiveSelf = false;
        okButton.Object.IsActiveSelf = true;
        treasureScroll.Changed = Director.I.Sound.ScrollOnValueChanged;
        if (homecoming!.ClearItems.Count > 0)
            ItemPatternBehaviourManager.I.OpenRewardDailogOneByOne(
                homecoming.ClearItems, Localization.GetText(LocalizeSheet.MainMenu, "ClearReward"), null, TakeStaminaMedals);
        else
            TakeStaminaMedals();
    }
}
