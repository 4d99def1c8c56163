/*
 * Checks the way from readable CSV tables to the JSON that the game downloads, and the faults told
 * about wrong tables. Each test writes CSV text under master/ in its own TestContent. Download
 * then converts a table with ContentTables and reads the JSON back as records, while the tests of
 * mistakes ask TableCheck for its list of faults. Messages are compared with file, line and
 * column, so a change of wording or of line counting shows here.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// xUnit doesn't run classes of one collection side by side, which matters because ContentTables
/// and TableCheck are reached statically.
/// </summary>
[Collection("game")]
public sealed class ContentTablesTests : IDisposable
{
    readonly TestContent content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Readable_tables_become_what_the_game_downloads()
    {
        // An Id may be a name or a number: HpSeed becomes 3 and 77 stays as it is. The empty
        // BuffValue of the second row is read as 0.
        Write("Item.csv", "Id,ItemType,BuffValue,Note\nHpSeed,StatusUp,1.5,first\n77,Material,,\n");
        Assert.Equal([(3, ItemType.StatusUp, 1.5f), (77, ItemType.Material, 0)],
            Download<ItemData>("Item.json").Select(item => (item.Id, item.ItemType, item.BuffValue)));

        // Semicolons part the entries of a list and brackets hold a list within an entry, so
        // "AttackUp All ()" has no release items and the second skill has two. The date becomes
        // Unix seconds at midnight UTC, and a doubled quote inside a quoted cell stands for one.
        Write("Character.csv",
            "Code,SpecialSkillLvList,StartTimeBook,MagicSkillList (MagicSkill TargetWeapon ReleaseItemList (Type Id Quantity)),CharacterNameEnglish\n" +
            "000101,2 3 5,2026-01-31,AttackUp All (); 7 Own (Material 3 1; Gem 0 5),\"Russet, \"\"R\"\"\"\n");
        var hero = Download<CharacterData>("Character.json").Single();
        Assert.Equal((101, 1769817600L, "Russet, \"R\""), (hero.Id, hero.StartTimeBook, hero.CharacterName.English));
        Assert.Equal([2, 3, 5], hero.SpecialSkillLvList);
        Assert.Equal([(1, MagicSkillTarget.All, 0), (7, MagicSkillTarget.Own, 2)],
            hero.MagicSkillList.Select(skill => (skill.MagicSkill, skill.TargetWeapon, skill.ReleaseItemList.Count)));
        Assert.Equal((ItemType.Gem, 5), (hero.MagicSkillList[1].ReleaseItemList[1].Type, hero.MagicSkillList[1].ReleaseItemList[1].Quantity));
    }

    [Fact]
    public void Columns_may_stand_in_further_files()
    {
        // The main file decides which rows there are and in what order. The others are joined by
        // the column they share with it: Worlds by Id, Difficulties by DifficultyLevel. Cellar
        // stands first in its file and still comes last.
        Write("StageName.csv", "Id,DifficultyLevel\n1,1\n1,2\n2,1\n");
        Write("StageName.Worlds.csv", "Id,StageNameEnglish\n2,Cellar\n1,Orchard\n");
        Write("StageName.Difficulties.csv", "DifficultyLevel,DifficultyEnglish\n1,Green\n2,Ripe\n");
        Assert.Equal(["Orchard Green", "Orchard Ripe", "Cellar Green"],
            Download<StageNameData>("StageName.json").Select(stage => $"{stage.StageName.English} {stage.Difficulty.English}"));
    }

    [Fact]
    public void Rows_of_a_world_may_stand_in_a_file_of_their_own()
    {
        // World02 has the same columns as the main file, in another order, and so brings a row of
        // its own. Names shares just Id and fills in the names of both rows, including the one
        // from World02.
        Write("StageName.csv", "Id,DifficultyLevel\n1,1\n");
        Write("StageName.Names.csv", "Id,StageNameEnglish\n1,Orchard\n2,Cellar\n");
        Write("StageName.World02.csv", "DifficultyLevel,Id\n3,2\n");
        Assert.Equal([(1, 1, "Orchard"), (2, 3, "Cellar")], Download<StageNameData>("StageName.json").Select(stage => (stage.Id, stage.DifficultyLevel, stage.StageName.English)));
    }

    [Theory]
    [InlineData("Id,Colour\n", "master/Item.csv(1): There is no \"Colour\". ")]
    [InlineData("Id\n\nFoot\n", "master/Item.csv(3): Id: \"Foot\" should be a name from ItemKind or a whole number.")]
    [InlineData("Id,ItemType\n1,Materiel\n", "master/Item.csv(2): ItemType: \"Materiel\" should be one of None, ")]
    [InlineData("Id,BuffValue\n1,2 3\n", "master/Item.csv(2): BuffValue: \"3\" is too much.")]
    [InlineData("Id,IconName\n1,Jam\n", "master/Item.csv(2): IconName: there is no asset Assets/AssetBundle/Item/Jam.png: no file is called so, and no row of an assets.csv.")]
    [InlineData("Id,SetId\n5,\n6,9\n", "master/Item.csv(3): SetId: there is no ItemSetData 9.")]
    public void A_wrong_cell_is_named_with_file_and_line(string table, string fault)
    {
        Write("Item.csv", table);
        // Single also proves that one wrong cell causes no second fault. StartsWith leaves room
        // for messages that go on, such as the list of allowed names.
        Assert.StartsWith(fault, Assert.Single(TableCheck.FindFaults()));
    }

    [Fact]
    public void Each_mistake_is_told()
    {
        // FindFaults goes on after the first mistake and gathers all three, whereas ToJson throws
        // and gives no table.
        Write("Weapon.csv", "Id,Rarity\n1,Rare\n1,Blue\n2,Red\n");
        Assert.Equal(3, TableCheck.FindFaults().Count);
        Assert.Throws<TableException>(() => ContentTables.ToJson("Weapon.json"));
    }

    [Fact]
    public void A_reward_must_exist()
    {
        Write("Weapon.csv", "Id\n1011\n");
        Write("ItemSet.csv", "Id,ItemList (Type Id Quantity)\n1,Weapon 1011 1; Gem 0 5\n2,Weapon 1012 1\n");
        Assert.Equal("master/ItemSet.csv(3): Id: there is no WeaponData 1012.", Assert.Single(TableCheck.FindFaults()));
    }

    /// <summary>A single comma once blamed each hero and each weapon, in hundreds of lines.</summary>
    [Fact]
    public void Whoever_names_a_row_of_a_table_that_cant_be_read_isnt_blamed()
    {
        // The unquoted comma makes three cells. Weapon 1011 is then unknown, yet the item set that
        // names it must add no fault of its own.
        Write("Weapon.csv", "Id,Note\n1011,small, but sharp\n");
        Write("ItemSet.csv", "Id,ItemList (Type Id Quantity)\n1,Weapon 1011 1\n");
        Assert.StartsWith("master/Weapon.csv(2): The row has 3 cells for 2 columns.", Assert.Single(TableCheck.FindFaults()));
    }

    [Fact]
    public void A_row_that_belongs_to_none_is_named()
    {
        Write("Item.csv", "Id\n1\n");
        Write("Item.More.csv", "Id,Time\n1,5\n2,6\n");
        Assert.Equal("master/Item.More.csv(3): This file only adds columns, and no row has Id 2.", Assert.Single(TableCheck.FindFaults()));
    }

    void Write(string name, string table) => content.Add($"master/{name}", table);

    /// <summary>
    /// Reads the JSON with the same record reader as the game's data, so a key written differently
    /// from how it is read would show as a default value.
    /// </summary>
    static List<TRow> Download<TRow>(string fileName) => JsonRecord.Read<List<TRow>>(ContentTables.ToJson(fileName));
}
