/*
 * Shows one word over a moving place until its time is up, then gives itself back.
 * EffectTextManager takes it from the pool, calls Initialize if the type differs, sets
 * TargetPosition and later starts all waiting words together through EffectStart. From then on
 * OnFrame runs the wait and the fade, while OnAfterFrame moves the anchor that the follower is
 * tied to.
 */
namespace Tessaron.Battle.Effect;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A word that waits for its turn, then rises above a unit and fades.</summary>
[ExecutionOrder(BeforeFollower)]
public sealed class EffectText : BaseReuseObject
{
    const int BeforeFollower = -1;

    /// <summary>World units a second.</summary>
    public float moveSpeed = 0.5f;

    /// <summary>How long it is seen. It is clear only in the last second.</summary>
    public float fadeTime = 1;

    public Label text;
    public CanvasGroup group;
    public WorldFollower follower;

    SceneObject anchor;
    float fadeTimer, waitTimer;
    bool isStarted;

    /// <summary>
    /// None marks a spare one without a word; the manager moves such texts to the type it needs.
    /// </summary>
    public EffectTextType EffectTextType { get; private set; } = EffectTextType.None;

    [Derived] public Reference<Vector2> TargetPosition { get; set; } = new();

    public void Initialize(EffectTextType type)
    {
        EffectTextType = type;
        Object.Name = type.ToString();
        // Built from the number of the type, so renumbering the enumeration changes which text is
        // looked up.
        text.Term = $"{LocalizeSheet.Battle}/SkillEffectList_{(int)type}";
        text.Color = ColorOf(type);
    }

    public void EffectStart(float waitTimer)
    {
        (this.waitTimer, fadeTimer, isStarted) = (waitTimer, fadeTime, true);
        // Over the others.
        Object.SiblingIndex = int.MaxValue;
    }

    public override void ContentClear()
    {
        (fadeTimer, waitTimer, isStarted) = (0, 0, false);
        // The type and its word stay, so that Initialize can be skipped when it is taken again for
        // the same type.
        group.Alpha = 0;
    }

    protected override void OnCreated()
    {
        follower.Target = anchor = new("Anchor", BattleUtility.I.Object);
        group.Alpha = 0;
    }

    protected override void OnFrame()
    {
        // Without this, a text that is taken but not yet started would end at once, since its
        // fadeTimer is 0.
        if (!isStarted)
            return;
        if (waitTimer > 0)
        {
            waitTimer -= Time.Delta;
            return;
        }
        fadeTimer -= Time.Delta;
        // With a fadeTime of 3, after 2.5 seconds fadeTimer is 0.5: alpha is 0.5 and, at a speed
        // of 0.5, the word has risen by 1.25.
        group.Alpha = Math.Clamp(fadeTimer, 0, 1);
        follower.Offset = new(0, moveSpeed * (fadeTime - fadeTimer));
        if (fadeTimer <= 0)
            BattleUtility.I.EffectText.UseEnd(this);
    }

    protected override void OnAfterFrame() => anchor.Position = TargetPosition;

    static Color ColorOf(EffectTextType type) => type switch
    {
        EffectTextType.IntactAttackUp or EffectTextType.IntactSizeUp => FullColor(0),
        EffectTextType.IntactLifeUp or EffectTextType.IntactAttackSpeedUp => FullColor(72),
        EffectTextType.IntactDefenceUp or EffectTextType.IntactAvoidanceUp => FullColor(144),
        EffectTextType.IntactCriticalUp or EffectTextType.IntactRecoveryAmountUp => FullColor(216),
        EffectTextType.IntactWaitShortening => FullColor(288),
        _ => Color.White,
    };

    /// <summary>
    /// The hues above lie 72 degrees apart, which spreads five groups evenly over the circle.
    /// </summary>
    static Color FullColor(float hue) => ColorDefine.HSVToRGB(hue, 100, 100, 100);
}
