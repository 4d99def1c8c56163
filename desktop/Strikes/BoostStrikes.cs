namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Gallery;

/// <summary>Tries the great moves that make weapons stronger, on a foe beside the hero.</summary>
static class BoostStrikes
{
    const int Burl = 103;

    public static void Print(ArenaPage arena)
    {
        var strikes = new WeaponStrikes(arena);
        var near = FoePlace.All.First(place => place.Name == "near");
        var plain = WeaponStrikes.FindKinds().ToDictionary(weapon => weapon, weapon => strikes.Try(weapon, near, Burl).DamageASecond);
        Console.WriteLine($"With these moves, weapons do so many times their damage. Poison takes a share of a foe's life, of which it has {ArenaPage.FoeLife:0} times the usual here:");
        foreach (var row in arena.Hub.TechnicalAttackDataList)
        {
            var meant = plain.Keys.Where(weapon => TechnicalAttackManager.IsMeantFor(row, (SpecialAttackInvokeType)weapon.WeaponType)).ToList();
            if (meant.Count > 0)
                Console.WriteLine($"{row.TechnicalAttackType,-24}{string.Join(", ", meant.Select(weapon => $"{WeaponStrikes.NameOf(weapon)} {Tell(weapon, row)}"))}");
        }

        string Tell(WeaponData weapon, TechnicalAttackData row)
        {
            arena.Stepping += KeepUp;
            double damage = strikes.Try(weapon, near, Burl).DamageASecond;
            arena.Stepping -= KeepUp;
            return (damage / plain[weapon]).ToString("0.0", CultureInfo.InvariantCulture);

            void KeepUp()
            {
                if (!arena.Hero.TechnicalAttackManager.TechnicalAttackOperationDataList.Any(move => move.IsOperation))
                    arena.Hero.MakeAtOnce(row);
            }
        }
    }
}
