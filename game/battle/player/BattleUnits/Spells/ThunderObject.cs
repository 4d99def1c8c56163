/*
 * Runs a lightning strike that hurts for a moment and then only fades. SetStatus must come first:
 * it stores the damage, starts the animation, and scales and places the object. ObjectFixedUpdate
 * then counts its steps in nowFrame to switch the collision off, read the animation's times and
 * fade the picture, while OnEnterUnit hits targets that enter. The end of the animation destroys
 * the object, and ContentClear puts its state back to that before the first step.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Strikes a point: whoever is there in the first two steps is hit.</summary>
public class ThunderObject : BaseAttackObject
{
    /// <summary>The colour of the red one.</summary>
    static readonly Color red = new(1, 0.2f, 0.2f);

    public Body rigidbody2d;
    public BoxCollider boxCollider2D;

    /// <summary>How bright it is over the share of its fading that has passed.</summary>
    public Curve fadeCurve;

    int nowFrame;
    float fadeStartTime, fadeTimer, damage;
    Color color;
    Attribute attribute;
    AbilityManager abilityManager = AbilityManager.NoneData;

    public override BattleUnitType BattleUnitType => BattleUnitType.Thunder;
    public override Collider Collider2D => boxCollider2D;
    public BoxCollider BoxCollider2D => boxCollider2D;

    protected bool IsChangeColor { get; private set; }

    public void SetStatus(Vector2 targetPosition, Weapon magic) =>
        SetStatus(targetPosition, magic.Damage, magic.Range, magic.Attribute, magic.AbilityManager, isChangeColor: false);

    /// <param name="range">How wide it is.</param>
    public void SetStatus(Vector2 targetPosition, float damage, float range, Attribute attribute, AbilityManager abilityManager, bool isChangeColor)
    {
        (this.damage, this.attribute, this.abilityManager, IsChangeColor) = (damage, attribute, abilityManager, isChangeColor);
        // Reads IsChangeColor, which is why the fields above are filled first.
        SetAnimation();
        // Makes the box as wide as the range: a box 2 wide and a range of 3 give a scale of 1.5.
        Object.LocalScale = new(range / boxCollider2D.Size.X);
        Position = targetPosition;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.MagicThunder, Object);
    }

    public override void ObjectFixedUpdate()
    {
        var strike = skeletonAnimation.FirstItem!;
        switch (nowFrame++)
        {
            case 0:
                break;
            case 1:
                // The first step leaves the collision on and the second ends it; from here on the
                // object is only a picture.
                boxCollider2D.Enabled = rigidbody2d.IsSimulated = false;
                break;
            case 2:
                (fadeStartTime, fadeTimer) = (strike.MotionTime, strike.Length);
                break;
            default:
                fadeTimer -= LocalDeltaTime;
                skeletonAnimation.MeshRenderer.Color = color.WithAlpha(fadeCurve.At(1 - fadeTimer / (strike.Length - fadeStartTime)));
                break;
        }
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, attribute, abilityManager, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        (fadeStartTime, fadeTimer, nowFrame, Position) = (0, 0, 0, Vector2.Zero);
        // The second step switched these off; left so, a reused object could hit nobody.
        boxCollider2D.Enabled = rigidbody2d.IsSimulated = true;
    }

    protected virtual void SetAnimation()
    {
        if (IsChangeColor)
            SetAnimation("red", red);
        else
            SetAnimation("animation", Color.White);
    }

    protected void SetAnimation(string animationName, Color color)
    {
        skeletonAnimation.Play(animationName);
        // The colour is kept because each fading step builds the shown one from it, with another
        // alpha.
        skeletonAnimation.MeshRenderer.Color = this.color = color;
    }

    protected override void OnEnterUnit(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => Destroy();
    }
}
