namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Lets the player choose again and again until the ring is full.</summary>
public sealed class MaxWeaponOrb : WeaponOrbBase
{
    public override GimmickType GimmickType => GimmickType.MaxWeaponOrb;
    public override string DisappearAnimation => "DisappearMAX";

    /// <summary>Decides what it offers.</summary>
    public int Seed { get; private set; }

    public void SetStatus(Vector2 position, Action<Action> onPlayerEnter, BattleRandom random)
    {
        Position = position;
        this.onPlayerEnter = onPlayerEnter;
        SetSeed(random.Range(int.MinValue, int.MaxValue));
    }

    public void SetSeed(int seed) => Seed = seed;
}
