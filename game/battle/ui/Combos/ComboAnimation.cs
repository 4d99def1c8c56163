/*
 * Shows the running combo from two sources: events of the ComboManager and a look at it each
 * frame. A hit writes the count, the critical mark and the bane picture and restarts the four
 * animations, while a reset only fades the display out. In between, OnFrame moves the gauge,
 * flashes the critical mark and shakes the hit picture. Initialize has to come first, since
 * OnFrame does nothing without a manager.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Counts the hits that follow each other, and shows how long the next one may take.</summary>
public sealed class ComboAnimation : Component
{
    const string FadeOut = "FadeOut";
    const float HitTime = 0.1f, HitWidth = 2, CriticalFlash = 0.05f;

    static readonly Color criticalColor = new ByteColor(255, 235, 4);

    readonly RandomGenerator random = new(0);

    [Field] Animator baneAnimation, hitCountAnimation, criticalAnimation, fadeAnimation;
    [Field] Widget hitImage, criticalImage;
    [Field] Image baneTypeImage, gaugeImage;
    [Field] Number comboHit;
    [Field] Sprite physicalSprite, spiritSprite, demiHumanSprite, holyAndEvilSprite, creatureSprite;

    ComboManager comboManager = null!;
    float hitAnimationTime, hitPlace;

    public void Initialize(ComboManager comboManager)
    {
        this.comboManager = comboManager;
        comboManager.OnComboCallback += OnHitAttack;
        comboManager.OnComboResetCallback += () => ComboReset(isAnimation: true);
        // The resting place is read once, before the first shake, so that later offsets start from
        // it and don't add up.
        hitPlace = hitImage.Rect.Offset.X;
        ComboReset(isAnimation: false);
    }

    public void OnHitAttack(AttackRelay attackRelay)
    {
        comboHit.SetNumber(comboManager.ComboCount);
        criticalImage.Enabled = attackRelay.IsCritical;
        baneTypeImage.Object.IsActiveSelf = attackRelay.BaneType != Type.None;
        // A type without a picture keeps the last one; for None the object is hidden anyway.
        baneTypeImage.Sprite = attackRelay.BaneType switch
        {
            Type.Physical => physicalSprite,
            Type.Spiritual => spiritSprite,
            Type.DemiHuman => demiHumanSprite,
            Type.HolyAndEvil => holyAndEvilSprite,
            Type.Creature => creatureSprite,
            _ => baneTypeImage.Sprite,
        };
        hitAnimationTime = HitTime;
        baneAnimation.Play("SpecialAttack");
        hitCountAnimation.Play("HitCount");
        criticalAnimation.Play("Critical");
        fadeAnimation.Play("FadeIn");
    }

    public void ComboReset(bool isAnimation) => fadeAnimation.Play(FadeOut, isAnimation ? 0 : 1);

    protected override void OnFrame()
    {
        if (comboManager == null || BattleUtility.I.Time.IsStop)
            return;
        gaugeImage.FillAmount = comboManager.Timer / comboManager.TotalComboTime;
        // One turn takes 0.1 seconds: at 0.12 the remainder is 0.02 and the mark is yellow, at
        // 0.17 it is 0.07 and the mark is white.
        criticalImage.Color = Time.Now % (2 * CriticalFlash) < CriticalFlash ? criticalColor : Color.White;
        hitAnimationTime -= BattleUtility.I.Time.DeltaTime;
        hitImage.Rect.Offset = hitImage.Rect.Offset with { X = hitPlace + (hitAnimationTime > 0 ? random.Range(-HitWidth, HitWidth) : 0) };
    }
}
