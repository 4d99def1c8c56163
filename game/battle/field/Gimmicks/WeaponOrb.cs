namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.Battle.Weapon;
using Tessaron.Define.Battle;

/// <summary>Lets the player choose between two weapons of the deck. If that has only one left to offer, both are the same.</summary>
public sealed class WeaponOrb : WeaponOrbBase
{
    public override GimmickType GimmickType => GimmickType.WeaponOrb;

    public PlayerWeaponData PlayerWeaponData1 { get; private set; }
    public PlayerWeaponData PlayerWeaponData2 { get; private set; }

    /// <param name="exclusionWeapons">Those that other orbs offer.</param>
    /// <returns>False when the deck has nothing to offer.</returns>
    public bool SetStatus(
        Vector2 position, PlayerWeaponDeckManager playerWeaponDeckManager, Action<Action> onPlayerEnter, BattleRandom random,
        IReadOnlyCollection<PlayerWeaponData> exclusionWeapons, Func<bool> hitPlayerOrb)
    {
        Position = position;
        (this.onPlayerEnter, this.hitPlayerOrb) = (onPlayerEnter, hitPlayerOrb);
        return SetWeaponData(playerWeaponDeckManager, random, exclusionWeapons);
    }

    /// <summary>Draws what it offers. Where the deck runs short, orbs may offer the same; without any weapon it stays as it was.</summary>
    public bool SetWeaponData(PlayerWeaponDeckManager playerWeaponDeckManager, BattleRandom random, IReadOnlyCollection<PlayerWeaponData> exclusionWeapons)
    {
        if (playerWeaponDeckManager.DrawPair(exclusionWeapons, random) is not var (first, second))
            return false;
        SetPlayerWeaponData(first, second);
        return true;
    }

    public void SetPlayerWeaponData(PlayerWeaponData first, PlayerWeaponData second) => (PlayerWeaponData1, PlayerWeaponData2) = (first, second);
}
