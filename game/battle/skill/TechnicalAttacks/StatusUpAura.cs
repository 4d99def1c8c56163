/*
 * Runs one kept effect through three phases: a start played once, a loop that lasts until End is
 * called, and an ending whose completion switches the effect off. Start and End both go through
 * Play, which hands its work to the effect as a callback.
 */
namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Battle.Effect;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;

/// <summary>Glows around the hero while a great move makes it stronger.</summary>
sealed class StatusUpAura(PlayerObject playerObject)
{
    const string AnimationNameStart = "Start", AnimationNameLoop = "Roop", AnimationNameEnd = "End";

    /// <summary>Made when it is first needed, and kept.</summary>
    public EffectController Effect => field ??= MakeEffect();

    public void Start()
    {
        Effect.IsActive = true;
        Play(AnimationNameStart, () => Effect.SetAnimation(AnimationNameLoop, isLoop: true));
    }

    public void End()
    {
        if (Effect.IsActive)
            Play(AnimationNameEnd, () => Effect.IsActive = false);
    }

    void Play(string name, Action completed) => Effect.SetEffectCallback(() =>
    {
        Effect.SetAnimation(name, isLoop: false, isClear: true);
        var figure = Effect.SkeletonAnimation!;
        // SetAnimation has to come first, because the completion is hooked to the item that it has
        // just put in front.
        figure.FirstItem!.Completed += _ => completed();
        figure.Player.Advance(0);
    });

    EffectController MakeEffect()
    {
        var effect = BattleUtility.I.Effect.GetEffect(EffectType.TechnicalAttackStatusUpEffect, playerObject.SeenFeet);
        effect.Direction = new(() => playerObject.Direction);
        (effect.IsAutoEnd, effect.IsUse) = (false, true);
        return effect;
    }
}
