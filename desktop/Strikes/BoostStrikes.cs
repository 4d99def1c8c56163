namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>Tries the great moves that make weapons stronger, on a foe beside the hero.</summary>
static class BoostStrikes
{
    const int Burl = 103;

    /// <summary>Whole rounds: the ground stops weapons on half their way round the hero, so each has to begin at the same place, with a move and without.</summary>
    const double Watched = 3 * WeaponStrikes.Round;

    public static void Print(ArenaPage arena)
    {
        var strikes = new WeaponStrikes(arena);
        var near = FoePlace.All.First(place => place.Name == "near");
        var kinds = WeaponStrikes.FindKinds();
        Console.WriteLine("With these moves, weapons do so many times their damage to a Burl, who is a shell and never falls: those for other foes, or for beaten ones, show 1.0.");
        Console.WriteLine($"Poison takes a share of a foe's life, of which it has {ArenaPage.FoeLife:0} times the usual here:");
        // One that beats a foe at once leaves nobody to be struck.
        foreach (var row in arena.Hub.TechnicalAttackDataList.Where(row => row.TechnicalAttackType != TechnicalAttackType.Assassination))
        {
            var meant = kinds.FindAll(weapon => TechnicalAttackManager.IsMeantFor(row, (SpecialAttackInvokeType)weapon.WeaponType));
            if (meant.Count > 0)
                Console.WriteLine($"{row.TechnicalAttackType,-28}{string.Join(", ", meant.Select(weapon => $"{WeaponStrikes.NameOf(weapon)} {Tell(weapon, row)}"))}");
        }

        string Tell(WeaponData weapon, TechnicalAttackData row)
        {
            double plain = Try();
            arena.Stepping += KeepUp;
            double damage = Try();
            arena.Stepping -= KeepUp;
            // Whoever joins the ring during a move gets it, too: the next weapon would be tried with this one.
            while (IsUnderWay())
                GameLoop.RunFrame();
            return (damage / plain).ToString("0.0", CultureInfo.InvariantCulture);

            double Try() => strikes.Try(weapon, near, Burl, Watched).DamageASecond;

            void KeepUp()
            {
                if (!IsUnderWay())
                    arena.Hero.MakeAtOnce(row);
            }
        }

        bool IsUnderWay() => arena.Hero.TechnicalAttackManager.TechnicalAttackOperationDataList.Any(move => move.IsOperation);
    }
}
