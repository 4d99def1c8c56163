namespace Tessaron.Server;

using Tessaron.Data;

/// <summary>How far somebody of a rank has come, if they have played as most do.</summary>
readonly record struct NeighbourGrowth(int Rank)
{
    /// <summary>
    /// The power of all that somebody owns, for each point of what he fights with. Heroes and weapons at home, potentials that win no duels
    /// and the fruit of the alliance grow along with a basket: accounts that lived for a month had 2.0 to 2.2 on each day from the second on.
    /// `./play --days` prints both.
    /// </summary>
    public const float AllToBasket = 2.1f;

    const int TopHeroLevel = 50, TopHeroRings = 5, TopSeeds = 10, TopWeaponRings = 10;
    const int FirstRankWithPotentials = 7, PotentialsARank = 4, AllPotentials = 200, KindsOfPotentials = 10;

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
}
