namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util.Header;

// What is taken flies into the head.
public sealed partial class OfflineRewardDialog
{
    /// <summary>Of each kind. Every second one flies as long as its turn says, the others as they like.</summary>
    const int EffectCount = 40, EffectRate = 2;

    /// <summary>Seconds until the counters run, and in which they do.</summary>
    const float GoldAnimationTime = 1;

    const float AnimationFlyTime = 1, AnimationPlusFlyTime = 0.5f;

    [Field] OffLineAnime tplAniGold, tplAniExp;

    /// <summary>Bursts at the counter when the gold arrives.</summary>
    [Field] Animator goldBurst;

    void FlyCoins(HeaderManager header)
    {
        for (int i = 0; i < EffectCount; i++)
        {
            float further = i % EffectRate == 0 ? RandomGenerator.Global.Range(0, AnimationPlusFlyTime) : AnimationPlusFlyTime * i / EffectCount;
            Fly(tplAniGold, header.GoldText.Object.Place, AnimationFlyTime + further);
            Fly(tplAniExp, header.UserInfoTag.RankCenterTransform, AnimationFlyTime + further);
        }
        MainMenuManager.I.StartRoutine(Burst(header.GoldText.Object));
    }

    IEnumerator<Wait> Burst(SceneObject counter)
    {
        yield return Wait.RealSeconds(GoldAnimationTime);
        var burst = goldBurst.Copy(CommonBehaviourManager.I.CanvasSecond);
        burst.Object.Position = counter.Position;
        yield return Wait.Until(() => burst.Current.Is("Gone"));
        burst.Object.Destroy();
    }

    static void Fly(OffLineAnime coin, Place target, float time) => coin.Copy(CommonBehaviourManager.I.CanvasSecond).Init(target, time);
}
