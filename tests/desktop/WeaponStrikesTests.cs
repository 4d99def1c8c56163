namespace Tessaron.Tests;

using Tessaron.Desktop;
using Tessaron.Gallery;

/// <summary>A short form of what --strikes weapons counts.</summary>
[Collection("game")]
public sealed class WeaponStrikesTests : IDisposable
{
    const int Bilberry = 101, Doorstop = 107;
    const float MostlyHit = 0.8f;

    readonly PassingGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Some once struck the ground in place of half of their foes, hung in it for ever, or stayed below platforms.</summary>
    [Fact]
    public void Every_kind_of_weapon_hits_foes_on_all_sides()
    {
        var strikes = new WeaponStrikes(ArenaPage.Open());
        var places = FoePlace.All.Where(place => place.Name is "near" or "above").ToList();
        var duds =
            from weapon in WeaponStrikes.FindKinds()
            from place in places
            let tally = strikes.Try(weapon, place, place.IsRight ? Bilberry : Doorstop)
            where tally.Attacks == 0 || tally.Share < MostlyHit
            select $"{weapon.Id} {weapon.WeaponType}, {place.Name} {place.Way}: {tally.Hits} of {tally.Attacks}";
        Assert.Empty(duds.ToList());
    }
}
