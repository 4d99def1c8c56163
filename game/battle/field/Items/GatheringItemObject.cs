/*
 * Holds an amount of one value type and pays it to the hero once. It is thrown by Firing, lies on
 * the ground where OnBlowAway can toss it again, then flies home through the base classes. After
 * ReflectOnPlayer it stays a while, hidden and worth nothing, until ObjectFixedUpdate destroys it.
 * ContentClear makes it ready for another use.
 */
namespace Tessaron.Battle.Item;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A piece of gold, of experience or of strength for great moves.</summary>
public class GatheringItemObject : DroppedItemObject
{
    public enum ValueType { Gold, ExperiencePoint, TechnicalAttackPoint }

    /// <summary>How fast pieces leap out of whoever falls.</summary>
    public static readonly (float Min, float Max) FiringXRange = (-3, 3), FiringYRange = (1, 3);

    // A hero who stamps on the ground throws pieces beside him into the air.
    const float BlowHeight = 0.3f, BlowWidth = 1, BlowSpeedX = 2, BlowSpeedY = 4;

    public Sprite defaultSprite, gatheringEffectSprite;

    /// <summary>
    /// isLanding ends when contact ends, unlike IsBounding, which stays true after the first touch;
    /// isReflect marks a piece already paid out.
    /// </summary>
    bool isLanding, isReflect;
    float leaveTimer;

    [Derived] public ValueType Type { get; set; }
    [Derived] public float Value { get; set; }

    /// <summary>Those that come in handfuls share one.</summary>
    [Derived] public PickupSound PickupSound { get; set; } = new();

    public void SetValue(float value, ValueType type) => (Value, Type) = (value, type);

    /// <summary>Leaps out of a place.</summary>
    public void Firing(Vector2 position, BattleRandom random)
    {
        Position = position;
        rigidbody2d.Velocity = new(random.Range(FiringXRange.Min, FiringXRange.Max), random.Range(FiringYRange.Min, FiringYRange.Max));
    }

    /// <summary>The hero came down hard here.</summary>
    public void OnBlowAway(Vector2 playerPosition)
    {
        var way = Position - playerPosition;
        float distance = Math.Abs(way.X);
        if (IsGathering || !isLanding || !IsResting || Math.Abs(way.Y) > BlowHeight || distance > BlowWidth)
            return;
        // Fades linearly with sideways distance: at 0.25 the strength is 0.75, giving speeds of
        // 1.5 sideways and 3 upwards; at 1 nothing is left.
        float strength = 1 - distance / BlowWidth;
        rigidbody2d.Velocity = new((way.X >= 0 ? BlowSpeedX : -BlowSpeedX) * strength, BlowSpeedY * strength);
    }

    public override void ObjectFixedUpdate()
    {
        // A paid piece skips the base step, so it stops flying and only counts down to its return.
        if (!isReflect)
            base.ObjectFixedUpdate();
        else if ((leaveTimer -= BattleUtility.I.Time.DeltaTime) <= 0)
            Destroy();
    }

    public override void ReflectOnPlayer(PlayerObject playerObject)
    {
        // Keeps a second touch during the countdown from paying, sounding or restarting the timer.
        if (isReflect)
            return;
        switch (Type)
        {
            // Points are whole numbers here, so a fraction is lost.
            case ValueType.TechnicalAttackPoint: playerObject.TechnicalAttackManager.AddPoint((int)Value); break;
            case ValueType.ExperiencePoint: playerObject.PutExperiencePoint(Value); break;
            // Another kind of PlayerObject gets no gold, yet the piece is used up all the same.
            case ValueType.Gold: (playerObject as BattlePlayerObject)?.AddMoney(Value); break;
        }
        PickupSound.Play(playerObject.Object);
        BattleUtility.I.Effect.GetEffect(EffectType.GoldAndExpGettingEffect, playerObject.SeenCenter);
        // The streak behind it fades first.
        (isReflect, Value, leaveTimer) = (true, 0, trailRenderer.Seconds);
        spriteRenderer.Enabled = false;
    }

    public override void ContentClear()
    {
        base.ContentClear();
        (isLanding, isReflect, Value) = (false, false, 0);
        (spriteRenderer.Enabled, spriteRenderer.Sprite) = (true, defaultSprite);
    }

    protected override void OnCreated() => spriteRenderer.Sprite = defaultSprite;

    protected override void StartGathering()
    {
        base.StartGathering();
        // Only the look in flight; ContentClear puts the default sprite back.
        spriteRenderer.Sprite = gatheringEffectSprite;
    }

    protected override void OnContactEnter(Contact contact)
    {
        base.OnContactEnter(contact);
        isLanding = true;
    }

    protected override void OnContactExit(Contact contact) => isLanding = false;
}
