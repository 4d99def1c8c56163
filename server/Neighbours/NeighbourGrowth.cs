namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>How far somebody of a rank has come, if they have played as most do.</summary>
readonly record struct NeighbourGrowth(int Rank)
{
    const int TopHeroLevel = 50, TopHeroRings = 5, TopSeeds = 10, TopWeaponRings = 10;
    const int FirstRankWithPotentials = 7, PotentialsARank = 4, AllPotentials = 200, KindsOfPotentials = 10;

    /// <summary>
    /// The power of all that somebody owns, by that of what he fights with: newcomers have little beside it, later heroes and weapons at home count, too,
    /// and who fights with his best goes on growing the others. So it was with accounts that lived for two months; `./play --days` prints both.
    /// </summary>
    static readonly Curve owned = Curve.Parse("0 0 line, 1200 2200 line, 2200 13500 line, 3000 16800 line, 5000 25000 line, 9000 32500 line, 13000 41500 line, 17000 55500 line, 19500 80000 line, 21000 95000");

    /// <summary>Up to the last class there is something left to reach, or the better basket would win no more duels there.</summary>
    public int HeroLevel => Math.Min(TopHeroLevel, Rank * 9 / 10);

    public int HeroRings => Math.Clamp((Rank - 28) / 5, 0, TopHeroRings);
    public int Seeds => Math.Clamp((Rank - 16) / 4, 0, TopSeeds);

    /// <summary>Of each kind.</summary>
    public int Potentials => Math.Clamp((Rank - FirstRankWithPotentials + 1) * PotentialsARank, 0, AllPotentials) / KindsOfPotentials;

    /// <summary>How good the weapon at a place of the basket is, from Normal on as 1; the best ones lie in front.</summary>
    public float RarityAt(int place) => Math.Clamp(1.6f + Rank / 13f - place / 6f, 1, 5);

    /// <summary>Weapons in front were fed first.</summary>
    public int WeaponLevel(WeaponData weapon, int place) =>
        1 + (int)((weapon.MaxLevel - 1) * Math.Clamp(Rank / 45f - place / 40f, 0, 1));

    public int WeaponRings(WeaponData weapon, int place) =>
        Math.Min(weapon.OverLimitMaxCount, Math.Clamp((Rank - 14) / 4 - place / 4, 0, TopWeaponRings));

    public static int OwnedWith(int basketPower) => (int)owned.At(basketPower);
}
