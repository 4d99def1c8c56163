namespace Tessaron.Battle;

using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Names one kind of pooled objects by a member of an enumeration, without boxing it.</summary>
/// <param name="Lot">Tells apart objects of one kind that mustn't mix.</param>
public readonly record struct PoolKey(System.Type Kind, int Number, int Lot = 0)
{
    public static implicit operator PoolKey(BattleUnitType type) => new(typeof(BattleUnitType), (int)type);
    public static implicit operator PoolKey(WeaponType type) => new(typeof(WeaponType), (int)type);
    public static implicit operator PoolKey(EffectType type) => new(typeof(EffectType), (int)type);
    public static implicit operator PoolKey(EffectTextType type) => new(typeof(EffectTextType), (int)type);
}
