namespace Tessaron.Battle;

using Tessaron.Define.Battle;

/// <summary>A change of hit points, as it is told to everybody who shows it or counts it.</summary>
public readonly struct DamageData
{
    public DamageData(AttackRelay attackRelay, DamageType damageType) : this(attackRelay.MeritAfterDamage, damageType) => AttackRelay = attackRelay;

    public DamageData(int value, DamageType damageType) => (Value, DamageType) = (value, damageType);

    public DamageData(DamageType damageType) : this(0, damageType) { }

    /// <summary>The hit that caused it, if one did.</summary>
    public AttackRelay? AttackRelay { get; }

    public int Value { get; }
    public DamageType DamageType { get; }

    /// <summary>Whether it gives, takes or leaves all as it was.</summary>
    public ValueSign ValueSign => DamageType switch
    {
        DamageType.Recovery => ValueSign.Plus,
        DamageType.Miss => ValueSign.None,
        _ => ValueSign.Minus,
    };
}
