namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Weapon;

/// <summary>What a climb pays: experience for the player's rank, food for weapons by what they learn from it, and gold.</summary>
readonly record struct Pay(float Minutes, long Rank, long Food, long Gold)
{
    const int GoldForOne = 10;

    /// <summary>What the player owns now.</summary>
    public static Pay Owned => new(0, DataStore.User.GetUserExperience(),
        DataStore.Weapon.GetAllList().Sum(weapon => (long)WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).BaseExperience), DataStore.User.GetTotalGold());

    /// <summary>What a minute brings. In the middle of the game all three count about the same.</summary>
    public float Worth => Minutes > 0 ? (Rank + Food + Gold / GoldForOne) / Minutes : 0;

    public static Pay operator +(Pay one, Pay other) => new(one.Minutes + other.Minutes, one.Rank + other.Rank, one.Food + other.Food, one.Gold + other.Gold);
    public static Pay operator -(Pay one, Pay other) => new(one.Minutes - other.Minutes, one.Rank - other.Rank, one.Food - other.Food, one.Gold - other.Gold);
    public static Pay operator /(Pay one, int divisor) => new(one.Minutes / divisor, one.Rank / divisor, one.Food / divisor, one.Gold / divisor);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Rank / Minutes:0} {Food / Minutes:0} {Gold / Minutes:0}");
}
