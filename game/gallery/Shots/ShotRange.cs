/*
 * Offers two lists of named actions: attack objects that the hero releases, and effects shown at
 * the hero or the target. Nothing happens until an action is called. A shot then gets its unit
 * from the hub through Take and its values through SetStatus, with Around repeating this over a
 * circle of angles. Show works out for an effect where it belongs and whether it loops. The hub's
 * timer ends the hearts and the looping effects.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Every attack object and every effect, set off from a hero against a target as battles do it.</summary>
sealed class ShotRange(BattleUtility hub, TargetDummy hero, TargetDummy target)
{
    const float Damage = 10;

    /// <summary>Seconds for which effects are shown that don't end by themselves.</summary>
    const float LoopSeconds = 2.5f;

    const float HeartSeconds = 1.4f;

    static readonly AbilityManager plain = AbilityManager.NoneData;

    /// <summary>
    /// Direction from the hero to the target with length 1, worked out at each use, so that a
    /// factor alone sets the length: Way * 8 is a vector of length 8 towards the target.
    /// </summary>
    Vector2 Way => (target.Center - hero.Center).Normalized();

    /// <summary>
    /// The lambdas read the positions when they are called, not when the list is made. The names of
    /// the death bombs come from the enum without the last nine letters, so NormalDeathBomb becomes
    /// "Death bomb, normal"; a member with another ending would be cut wrongly. The caltrops
    /// squeeze the circle into a fan: angles from 0 to 330 become 30 to 140 in steps of 10.
    /// </summary>
    public IEnumerable<(string Name, Action SetOff)> Shots =>
    [
        ("Arrow", () => Take<ArrowObject>().SetStatus(Damage, Attribute.None, 3, false, true, plain, hero.Center, Way * 8, 0)),
        ("Magic bullet", () => Take<MagicBulletObject>().SetStatus(Damage, Attribute.Tree, 3, false, true, plain, hero.Center, Way * 5, 0)),
        ("Kunai", () => Around(12, angle => Take<KunaiObject>().SetStatus(Damage, BattleUtility.GetVector(angle) * 8, hero.Center))),
        ("Barrage shot", () => Around(8, angle => Take<ShotObject>().SetStatus(Damage, hero.Center, BattleUtility.GetVector(angle) * 4))),
        ("Sniper shot", () => Take<SniperShot>().SetStatus(Damage, target.Center, 2.4f)),
        ("Spark shot", () => Take<SparkShot>().SetStatus([target], Damage, 2.4f, target.Center)),
        ("Double ball", () => At(Take<DoubleBallObject>(), hero.Center).SetStatus(Way * 1.5f, Damage, true, 2, Attribute.Dark, plain, false)),
        ("Double ball, red", () => At(Take<DoubleBallObject>(), hero.Center).SetStatus(Way * 1.5f, Damage, true, 2, Attribute.Dark, plain, true)),
        ("Slashing", () => Take<SlashingObject>().SetStatus(Damage, hero.Center, 0.4f, 0, 2.4f)),
        ("Rotary saw", () => Take<SawObject>().SetStatus(hero.Center, new(3, 3), Damage, 1, 2.8f)),
        ("Missile", () => Around(6, angle => Take<MissileObject>().SetStatus(hero.Center, angle, 2, 4, Damage, 1, 2.5f))),
        ("Ogre fire", () => Around(8, angle => Take<OgreFireObject>().SetStatus(hero.Center, angle, 1, Damage))),
        .. Enum.GetValues<DeathBomb.DeathBombType>().Select<DeathBomb.DeathBombType, (string, Action)>(type => ($"Death bomb, {type.ToString()[..^9].ToLowerInvariant()}", () => Bomb(type))),
        ("Fireworks", () => Take<FireworksObject>().SetStatus(target.Center, Damage, 3, 0.5f)),
        ("Meteor", () => Take<MeteorObject>().SetStatus(target.Position, Damage, true, 2, Attribute.Fire, plain, false)),
        ("Meteor, red", () => Take<MeteorObject>().SetStatus(target.Position, Damage, true, 2, Attribute.Fire, plain, true)),
        ("Thunder", () => Take<ThunderObject>().SetStatus(target.Position, Damage, 0.9f, Attribute.Light, plain, false)),
        ("Thunder, red", () => Take<ThunderObject>().SetStatus(target.Position, Damage, 0.9f, Attribute.Light, plain, true)),
        ("Megalith", () => Take<MegalithObject>().SetStatus(hero.Center, 1, Damage, 1.4f)),
        ("Dragon god", () => Take<DragonGod>().SetStatus(Damage, hero.Position.Y + 0.95f)),
        ("Bomb explosion", () => At(Take<BombExplosion>(), target.Center).SetStatus(Damage, 2, Attribute.Fire, plain)),
        ("Caltrop", () => Around(12, angle => Take<CaltropObject>().SetStatus(Damage, 2.8f, hero.Center, BattleUtility.GetVector(30 + angle / 3) * 5))),
        ("Gas", () => Around(5, angle => Take<GasObject>().SetStatus(hero.Center, angle, 2, Damage, 1.6f, 0.9f, 1.2f))),
        ("Freeze", () => At(Take<FreezeObject>(), hero.Center).SetStatus(target.Center, Damage, 1.2f, Attribute.Water, plain, null, false)),
        ("Freeze, red", () => At(Take<FreezeObject>(), hero.Center).SetStatus(target.Center, Damage, 1.2f, Attribute.Water, plain, null, true)),
        ("Ice needle", DropNeedles),
        ("Time bomb", () => Take<TimeBombObject>().SetStatus(Damage, hero.Center, new(2.2f, 3.5f), 2.4f, 2)),
        ("Water god", () => Take<WaterGod>().SetStatus(Damage, target.Position, 0)),
        ("Wave motion", () => Take<WaveMotion>().SetStatus(Damage, hero.Center, 5)),
        ("Life-steal hearts", () => Around(5, ReleaseHeart)),
        ("Scarecrow", () => Take<ScarecrowObject>().SetStatus(2.5f, hero.Center + Way)),
    ];

    /// <summary>
    /// Taken from the enum, so a new effect type appears in the list by itself, but Show must know
    /// where it belongs, or it is shown once at the target.
    /// </summary>
    public IEnumerable<(string Name, Action SetOff)> Effects =>
        Enum.GetValues<EffectType>().Where(type => type != EffectType.None).Select<EffectType, (string, Action)>(type => (type.ToString(), () => Show(type)));

    /// <summary>
    /// The hero is the owner and the enemy's side is what gets hit. The type is needed where one
    /// class serves several kinds of unit, as with the death bombs.
    /// </summary>
    T Take<T>(BattleUnitType type = BattleUnitType.None) where T : BaseBattleUnit => hub.BattleUnit.GetBattleUnit<T>(hero, AttackerType.Enemy, type)!;

    /// <summary>
    /// For units whose SetStatus isn't told where they begin. The position is set first, and the
    /// unit comes back so that SetStatus can follow in the same expression.
    /// </summary>
    static T At<T>(T unit, Vector2 position) where T : BaseBattleUnit
    {
        unit.Position = position;
        return unit;
    }

    static void Around(int count, Action<float> release)
    {
        // Eight give 0, 45 and so on up to 315; 360 is left out, as it would fall on 0 again.
        for (int i = 0; i < count; i++)
            release(i * 360f / count);
    }

    void Bomb(DeathBomb.DeathBombType type)
    {
        // Carries the distance from the first bomb over from one enum to the other: the member
        // after NormalDeathBomb in the one gives the member after it in the other. Both enums must
        // therefore list the bombs in the same order.
        var bomb = At(Take<DeathBomb>(BattleUnitType.NormalDeathBomb + (type - DeathBomb.DeathBombType.NormalDeathBomb)), target.Center);
        bomb.SetStatus(Damage, new(ConditionType.Poison, 1, 0.1f), 2.4f, 1);
        // Set off at once on the target instead of waiting for a cause, and only after SetStatus,
        // so that the burst has its damage and poison.
        bomb.Explosion(target);
    }

    /// <summary>This hero has no wounds, so it would fly around him for ever.</summary>
    void ReleaseHeart(float angle)
    {
        var heart = Take<LifeStealHeart>();
        // The quarter turn puts the first of the five hearts at 90 degrees and the others 72
        // apart, 1.75 from the hero's centre.
        heart.SetStatus(hero.Center + BattleUtility.GetVector(angle + 90) * 1.75f, 1, new(hero.Random));
        hub.Time.Timer(heart.Destroy, HeartSeconds);
    }

    void DropNeedles()
    {
        for (int i = 0; i < 5; i++)
        {
            var needle = Take<IceNeedleObject>();
            // Five needles, from 1.6 left of the target to 1.6 right of it, with a last value that
            // grows from 0.2 to 0.6. The height is set after this call, and the x that SetStatus
            // left is kept.
            needle.SetStatus(Damage, target.Position.X + (i - 2) * 0.8f, 0.2f + i * 0.1f);
            // Just above what can be seen here.
            needle.Position = new(needle.Position.X, hub.MainCamera.View.Top + 0.4f);
        }
    }

    void Show(EffectType type)
    {
        // "and" binds more tightly than "or", so the last two comparisons form one range among the
        // alternatives. Here and below, such ranges rest on the order of the enum: a member
        // inserted between their ends joins the group unasked.
        bool isAtFeet = type is EffectType.JumpEffect or EffectType.MoveFumesEffect or EffectType.LandingEffect or EffectType.IntactEffect or EffectType.LastChanceEffect
            or EffectType.LifeStealEffect or EffectType.GoldAndExpGettingEffect or EffectType.TreasureGettingEffect or EffectType.TechnicalAttackEffect
            or EffectType.TechnicalAttackStatusUpEffect or >= EffectType.AttackTimeEffect and <= EffectType.AttackSpeedTimeEffect;
        bool isWeapons = type is >= EffectType.WeaponAttackTimeEffect and <= EffectType.WeaponAttackSpeedTimeEffect or EffectType.WeaponIntactEffect;
        // These get a timer below, so an endless effect that is missing here would stay on the
        // screen. The groups may overlap: TechnicalAttackStatusUpEffect is at the feet and loops,
        // so it shows at the hero's position and is ended after 2.5 seconds.
        bool isLoop = type is >= EffectType.InvincibleTimeEffect and <= EffectType.WeaponAttackSpeedTimeEffect or EffectType.ComboLoopEffect or EffectType.TechnicalAttackStatusUpEffect;
        bool isHeros = isAtFeet || isWeapons || isLoop || type is EffectType.ReceiveDamageHitEffect or EffectType.ComboMomentEffect or EffectType.SparkEffect;
        // The first test that fits decides: what isn't the hero's goes to the target, then feet
        // come before weapons, and the rest lands on the hero's centre.
        var place = !isHeros ? target.Center : isAtFeet ? hero.Position : isWeapons ? hero.Center + new Vector2(1, 0.6f) : hero.Center;
        var effect = hub.Effect.GetEffect(type, place, isLoop: isLoop);
        if (isLoop)
            hub.Time.Timer(effect.UseEnd, LoopSeconds);
    }
}
