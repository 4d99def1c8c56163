namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;

/// <summary>Gives a new player what somebody has by then who came to a later world or floor, so that designers can begin anywhere.</summary>
public static class Veteran
{
    const string Table = "stages/veterans.csv";

    /// <summary>So many weapons of each kind are at hand.</summary>
    const int Copies = 2;

    /// <summary>Each difficulty makes a world as hard as the one so many further on.</summary>
    const int WorldsADifficulty = 5;

    /// <summary>Buds on each of the first floors; later ones have one each. The ring holds ten.</summary>
    const int FirstBuds = 2, FirstFloors = 2, MostWeapons = 10;

    /// <summary>Grows the hero and the weapons of a new player to what the world asks for.</summary>
    public static void Grow(int world, int difficulty = 1)
    {
        var growth = ReadRow(world + WorldsADifficulty * (difficulty - 1));
        GrowHero(growth);
        if (growth.Potential > 0)
            foreach (var kind in Enum.GetValues<PotentialBoostType>().Where(kind => kind != PotentialBoostType.None))
                DataStore.PotentialBoost.SavePotentialBoost(new() { Id = (int)kind, Level = growth.Potential, IsOpen = true });
        if (growth.Boughs > 0)
            DataStore.AllianceBoost.SaveParameterList(DataStore.AllianceBoost.LoadParameterMaster()
                .FindAll(row => row is { Size: AllianceSize.S, Type: not AllianceType.Item }).ToDictionary(row => row.Id, _ => growth.Boughs));
        if (growth.Attack > 0)
            GrowWeapons(growth.Attack);
    }

    /// <summary>Later heroes have learnt all that their level allows.</summary>
    static void GrowHero(Growth growth)
    {
        var hero = DataStore.Character.GetCharacter(DataStore.Character.GetSelectedCharacterId())!;
        if (growth.Hero > 0)
        {
            hero = new() { Id = growth.Hero };
            var traits = DataStore.Character.LoadMaster().Find(row => row.Id == growth.Hero)!.MagicSkillList;
            for (int slot = 0; slot < traits.Count; slot++)
                hero.OpenMagicSkills[slot] = traits[slot].ReleaseLevel <= growth.Level;
            DataStore.Character.SaveSelectedCharacterId(growth.Hero);
        }
        (hero.Level, hero.OverLimitCount, hero.UpCountHp, hero.UpCountAttack) = (growth.Level, growth.Rings, growth.Seeds, growth.Seeds);
        DataStore.Character.SaveCharacter(hero);
    }

    /// <summary>One after the other, as players do it: in baskets that have grown for weeks, few weapons have rings, and some are a rarity ahead.</summary>
    static void GrowWeapons(float attack)
    {
        var store = WeaponBehaviourManager.I;
        store.Init();
        List<int> own = [.. store.UserWeaponDataList.Where(weapon => !weapon.IsDummy).Select(weapon => weapon.WeaponId)];
        for (int i = 1; i < Copies; i++)
            store.CreateWeaponByIdMulti(own, isDebug: true);
        var weapons = store.UserWeaponDataList.FindAll(weapon => !weapon.IsDummy);
        store.Commit(() =>
        {
            while (AverageAttack() < attack)
                if (weapons.Find(CanGrow) is { } growing)
                    growing.WeaponLevel++;
                else if (weapons.FindAll(weapon => FindBetter(weapon) != null).MinBy(weapon => store.GetWeapon(weapon.WeaponId).Rarity) is { } replaced)
                    (replaced.WeaponId, replaced.WeaponLevel) = (FindBetter(replaced)!.Id, 1);
                else if (weapons.Find(CanBeGrafted) is { } grafted)
                    grafted.LimitBreak++;
                else
                    break;
            DataStore.Weapon.SaveLists(weapons);
        });

        // What a shield's number says is how many shots it blocks.
        double AverageAttack() => weapons.Where(weapon => store.GetWeapon(weapon.WeaponId).WeaponType != WeaponType.Shield).Average(store.GetAttack);
        bool CanBeGrafted(UserWeaponData weapon) => weapon.LimitBreak < store.GetWeapon(weapon.WeaponId).OverLimitMaxCount;
        WeaponData? FindBetter(UserWeaponData weapon) =>
            store.GetWeapon(weapon.WeaponId) is var own ? FindOther(own, row => row.Rarity == own.Rarity + 1) ?? FindOther(own, row => row.Rarity == own.Rarity && row.BaseAttack > own.BaseAttack) : null;
        WeaponData? FindOther(WeaponData own, Func<WeaponData, bool> isBetter) =>
            store.WeaponDataList!.FirstOrDefault(row => row.WeaponType == own.WeaponType && row.MaxLevel > 1 && isBetter(row));
        bool CanGrow(UserWeaponData weapon) => weapon.WeaponLevel < store.GetWeapon(weapon.WeaponId).MaxLevel;
    }

    /// <summary>Leads from the first floor of a battle to another one, at most to the last, and brings what would have been found on the way; the boons can be chosen there.</summary>
    /// <param name="map">The number of the map that it has; 0 for the one that was drawn.</param>
    public static IEnumerator<Wait> GoTo(int floor, int map = 0)
    {
        while (FindBattle() == null)
            yield return Wait.NextFrame;
        var battle = FindBattle()!;
        var stage = (BattleStageManager)BattleUtility.I.Stage;
        floor = Math.Min(floor, stage.FloorDataList.Count);
        if (map > 0)
            stage.ChooseMap(floor, map);
        battle.GoToFloor(floor);
        while (FindBattle() == null || stage.StageId != floor)
        {
            if (!battle.IsAlive())
                yield break;
            yield return Wait.NextFrame;
        }
        var hero = battle.PlayerObject;
        int found = Math.Min(MostWeapons, FirstBuds * Math.Min(floor - 1, FirstFloors) + Math.Max(0, floor - 1 - FirstFloors));
        while (hero.PlayerWeaponManager.PlayerWeaponInformationList.Count < found
            && battle.PlayerWeaponDeckManager.GetMostAppearCountNoneHaveRandomPlayerWeapon([]) is { } weapon && hero.PlayerWeaponManager.GettingWeapon(weapon))
            weapon.AppearCount++;
        hero.PutExperiencePoint(stage.FloorDataList.Take(floor - 1).Sum(row => row.StageExperience));
    }

    /// <summary>Null while nobody can play.</summary>
    static BattleManager? FindBattle() =>
        Scene.IsLoaded(nameof(SceneName.Battle)) && Scene.Find<BattleManager>() is { IsPlayBattle: true } battle && !BattleUtility.I.Stage.IsFloorLoading ? battle : null;

    /// <summary>That of the last world up to this one.</summary>
    static Growth ReadRow(int world)
    {
        var table = new TextTable(Table, File.ReadAllText(Content.PathOf(Table)));
        var row = table.Rows.Last(row => Read(row, "World") <= world);
        return new(
            Read(row, "Level"), Read(row, "Attack"), Read(row, "Rings"), Read(row, "Seeds"), Read(row, "Potential"), Read(row, "Boughs"), Read(row, "Hero"));

        int Read(TableRow row, string column) => int.TryParse(row.Cells[table.PlaceOf(column)], CultureInfo.InvariantCulture, out int number) ? number : 0;
    }

    /// <param name="Attack">Of ten weapons on average, as their cards say.</param>
    /// <param name="Potential">The level of each.</param>
    /// <param name="Boughs">Per cent that they add to attacks and hearts.</param>
    /// <param name="Hero">Who climbs; 0 for the one that every player has.</param>
    readonly record struct Growth(int Level, int Attack, int Rings, int Seeds, int Potential, int Boughs, int Hero);
}
