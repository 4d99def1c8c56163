namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// How a weapon is seen: it sways after the hero, draws back before it strikes, leaves a streak and comes home softly. While it waits
/// it is small and pale and hangs behind the foes, or one would lose the hero among ten of them. The weapon knows nothing of it, so it
/// never decides a battle.
/// </summary>
public sealed class WeaponLook : Component
{
    const float Stiffness = 240, Damping = 22;
    const float LongestFrame = 1 / 30f;

    const float FarthestLag = 0.7f;

    /// <summary>What is so far away in the next frame didn't fly there but appears there.</summary>
    const float Leap = 1.5f;

    const float DrawBack = 0.16f;
    const float LeanPerUnit = 70, MostLean = 24;
    const float BobHeight = 0.035f, BobSpeed = 2.4f;

    public TrailRenderer streak;

    /// <summary>How far it lags behind; those that act from their place keep close to it.</summary>
    public float sway = 1;

    /// <summary>How large it is while it rests from an attack, while it is ready, and while it attacks.</summary>
    public float restSize = 0.74f, readySize = 0.88f, strikeSize = 1.1f;

    /// <summary>How full its colours are while it waits, and while it attacks: large ones let a foe show through who winds up behind them.</summary>
    public float waitAlpha = 0.8f, strikeAlpha = 1;

    /// <summary>While it attacks it may be held by its end: so far its middle moves out.</summary>
    public float strikeShift;

    Weapon weapon = null!;
    Vector2 last, lag, speed;
    float size, shift, alpha;

    /// <summary>It strikes by itself. Others stay on the ring, where streaks would only hide who stands there.</summary>
    bool isFlying;

    bool IsStriking => weapon.ActionState is WeaponActionStateType.Attack or WeaponActionStateType.Deceleration;

    protected override void OnCreated()
    {
        weapon = Object.GetAbove<Weapon>()!;
        isFlying = weapon is not (Magic or ShootingWeapon);
    }

    protected override void OnEnabled() => size = 0;

    protected override void OnAfterFrame()
    {
        float seconds = Math.Min(Time.Delta * weapon.LocalTimeScale, LongestFrame);
        var place = weapon.Object.Place.Drawn.Origin;
        Follow(place, seconds);
        bool isStriking = IsStriking;
        float change = Easing.Share(14, seconds), weaponSize = weapon.Object.LocalScale.X;
        // As it is seen: the weapon itself grows and shrinks within a step.
        size += (GetSize(isStriking) * weaponSize - size) * change;
        shift += ((isStriking ? strikeShift : -GetDrawBack()) - shift) * change;
        alpha += ((isStriking ? strikeAlpha : waitAlpha) - alpha) * change;
        weapon.sortingGroup.SortingLayer = isStriking ? SortingLayers.Shots : SortingLayers.Default;
        weapon.spriteRenderer.Color = Color.White.WithAlpha(alpha);
        if (streak.IsAlive())
            streak.IsLeaving = isFlying && weapon.ActionState == WeaponActionStateType.Attack;
        float lean = isStriking ? 0 : Math.Clamp(lag.X * LeanPerUnit, -MostLean, MostLean);
        Object.Place.Pose = new(ToLocal(lag + Bob()) + new Vector2(shift, 0), lean, new(size / weaponSize), Color.White);
    }

    /// <summary>Like something that hangs on the place by a spring; a strike pulls it tight.</summary>
    void Follow(Vector2 place, float seconds)
    {
        var step = place - last;
        last = place;
        if (step.Length() > Leap)
        {
            (lag, speed, size) = (Vector2.Zero, Vector2.Zero, 0);
            streak.Alive()?.Clear();
            return;
        }
        if (IsStriking)
        {
            lag -= lag * Easing.Share(40, seconds);
            speed = Vector2.Zero;
            return;
        }
        lag -= step * sway;
        speed -= (lag * Stiffness + speed * Damping) * seconds;
        lag += speed * seconds;
        if (lag.Length() > FarthestLag)
            lag = lag.Normalized() * FarthestLag;
    }

    float GetSize(bool isStriking) => isStriking ? strikeSize : weapon.WaitRate < 1 ? restSize : readySize;

    float GetDrawBack() => weapon.ActionState == WeaponActionStateType.AttackStay ? DrawBack : 0;

    Vector2 Bob() => new(0, IsStriking ? 0 : BobHeight * MathF.Sin((float)Time.Now * BobSpeed + weapon.sortingGroup.Order * 0.05f));

    /// <summary>The weapon itself is scaled, and drawn on the way from one turn to the next.</summary>
    Vector2 ToLocal(Vector2 way)
    {
        var drawn = weapon.Object.Place.Drawn;
        return drawn.Inverse().Apply(drawn.Origin + way);
    }
}
