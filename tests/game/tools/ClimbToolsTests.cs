/*
 * Drives the debug panel, the weapon maker and the foe maker in a real battle scene. The
 * constructor opens the tool scene on a chosen page and waits until the battle runs; the tests
 * then call the handlers of the panel directly, with its buttons as arguments, and read the result
 * from the battle managers as well as from the labels and colours. Dispose has to clear the static
 * first page, which would otherwise reach the next test.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.BattleDebug;
using Tessaron.CreateWeapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Tools;

/// <summary>The developers' panel over a climb, and the weapon and the foe that they try there.</summary>
[Collection("game")]
public sealed class ClimbToolsTests : IDisposable
{
    readonly StartedGame game = new();

    public ClimbToolsTests()
    {
        // The page is set before the tool scene loads, because the climb is chosen from it: the 2
        // comes back as WorldId in the first test.
        GalleryMenu.FirstPage = "DebugBattle/2 1";
        _ = Scene.Load(ToolStart.Scene);
        game.RunUntil(() => Scene.Find<DebugBattleManager>()?.openButton.Object.IsActive == true && Battle.IsPlayBattle, 3000);
    }

    /// <summary>
    /// These look in the scene on each use and keep nothing from one test to the next. If the
    /// object is missing, the test ends in a null reference.
    /// </summary>
    static DebugBattleManager Panel => Scene.Find<DebugBattleManager>()!;
    static BattleManager Battle => Scene.Find<BattleManager>()!;
    static CreateWeapon Weapon => Scene.Find<CreateWeapon>()!;
    static GenerateEnemy Foe => Scene.Find<GenerateEnemy>()!;

    public void Dispose()
    {
        GalleryMenu.FirstPage = "";
        game.Dispose();
    }

    [Fact]
    public void The_panel_gives_and_takes_whatever_the_hero_can_have()
    {
        Assert.Equal(2, BattleUtility.I.Stage.WorldId);
        Assert.False(BattleUtility.I.Time.IsStop);
        // Opening the panel stops the time of the battle, so nothing else changes the hero while
        // the counts below are taken.
        Panel.SwitchDebug();
        Assert.True(BattleUtility.I.Time.IsStop);
        var ring = Battle.PlayerObject.PlayerWeaponManager.PlayerWeaponInformationList;
        var twig = Buttons(Panel.defaultWeaponRoot)[0];
        // The same button pressed twice gives two weapons with the same Number in two places of
        // the ring, not one stronger weapon.
        Panel.WeaponAction(twig);
        Panel.WeaponAction(twig);
        Assert.Equal(2, ring.Count);
        Assert.Equal(ring[0].PlayerWeaponData.Number, ring[1].PlayerWeaponData.Number);
        // A deck weapon is a switch, unlike the default ones: the first press adds it and turns
        // the button red, the second takes it away, so the ring is back at 2.
        var own = Buttons(Panel.deckWeaponRoot)[0];
        Panel.WeaponAction(own);
        Assert.Equal(ToolColors.Red, own.button.Colors.Normal);
        Panel.WeaponAction(own);
        Assert.Equal((2, Color.White), (ring.Count, own.button.Colors.Normal));
        // Filling the ring up to WeaponSlot must turn the counter red; the label then reads 10/10.
        while (ring.Count < Battle.PlayerObject.PlayerWeaponManager.WeaponSlot)
            Panel.WeaponAction(twig);
        Assert.Equal(("10/10", ToolColors.Red), (Panel.weaponCount.Text, Panel.weaponCount.Color));

        var boon = Panel.skillRoot.Children[0].Get<DebugSkillButton>()!;
        // Two presses raise the count to 2 and put two buttons among the skills held. Pressing one
        // of those takes a single count back.
        Panel.SkillAction(boon);
        Panel.SkillAction(boon);
        Assert.Equal((2, 2), (boon.SpecialSkillData.GettingCount, Panel.haveSkillRoot.Children.Count));
        Panel.SkillAction(Panel.haveSkillRoot.Children[0].Get<DebugSkillButton>()!);
        Assert.Equal(1, boon.SpecialSkillData.GettingCount);
        // One that the hero earns by himself shows as well.
        Battle.SpecialSkillManager.SetEarnedSkill(Battle.SpecialSkillManager.SubSpecialSkillDataList[0]);
        Assert.Equal(2, Panel.haveSkillRoot.Children.Count);
        // A boon that is already held stays at 1 here and does not rise to 2.
        Panel.SkillAllGet();
        Assert.Equal(1, boon.SpecialSkillData.GettingCount);
        Panel.SkillAllDelete();
        Assert.Empty(Battle.SpecialSkillManager.GettingSpecialSkillList);
        Assert.Empty(Panel.haveSkillRoot.Children);
    }

    [Fact]
    public void The_hero_s_own_traits_go_and_come_back()
    {
        var (hero, button) = (Battle.PlayerObject, Panel.characterSkillButton);
        int all = hero.SkillManager!.SkillControllerList.Count;
        // If the hero had no such traits, all - 0 would equal all, and the count below would prove
        // nothing about their removal.
        Assert.NotEmpty(hero.CharacterData.MagicSkillDataList);
        Panel.SwitchCharacterSkill(button);
        Assert.Equal((all - hero.CharacterData.MagicSkillDataList.Count, ToolColors.Red), (hero.SkillManager.SkillControllerList.Count, button.Colors.Normal));
        Panel.SwitchCharacterSkill(button);
        Assert.Equal((all, Color.White), (hero.SkillManager.SkillControllerList.Count, button.Colors.Normal));
    }

    [Fact]
    public void A_visitor_waits_for_the_last_foe()
    {
        Panel.SetNPCType(NpcType.WanderingMerchant, Panel.npcButtonList[4]);
        Assert.False(Battle.npcManager.IsNPCAppearance);
        // No step of the game runs between this call and the check, so the removal of the last foe
        // must itself bring the visitor in.
        Battle.enemyManager.AllEnforceDelete();
        Assert.True(Battle.npcManager.IsNPCAppearance);
    }

    [Theory]
    [InlineData(0, 50, 1)]
    [InlineData(80, 50, 50)]
    public void The_test_weapon_keeps_to_its_levels(int wanted, int most, int level)
    {
        (Weapon.gettingWeaponLevel, Weapon.maxLevel) = (wanted, most);
        // GetWeapon brings the level into the range from 1 to maxLevel and writes it back to the
        // field: 0 becomes 1, and 80 with a top of 50 becomes 50. The new weapon is first in the
        // ring.
        Weapon.GetWeapon();
        Assert.Equal((level, level), (Weapon.gettingWeaponLevel, Battle.PlayerObject.PlayerWeaponManager.PlayerWeaponInformationList[0].PlayerWeaponData.Level));
    }

    [Fact]
    public void The_row_of_a_test_weapon_has_a_tab_after_each_cell()
    {
        Weapon.weaponType = WeaponType.Bow;
        Weapon.rare = Rarity.Legendary;
        Weapon.magicType = MagicType.Thunder;
        (Weapon.maxLevel, Weapon.levelMaxAttack, Weapon.level1MoveTime, Weapon.level1AttackRange) = (1, 99, 0.00005f, 12345678);
        Weapon.SetClipboard();
        string[] cells = GameLoop.Host.Clipboard.Split('\t');
        // Every cell ends in a tab, so splitting gives an empty last one: 36 values make 37 cells.
        Assert.Equal(37, cells.Length);
        // Floats are written with seven digits at most and turn to exponents when very small or
        // large: 0.00005 gives 5E-05, and 12345678 gives 1.234568E+07.
        Assert.Equal(("★★★★★", "5", "5E-05", "1.234568E+07"), (cells[7], cells[8], cells[15], cells[16]));
        // With a maxLevel of 1 the first level is also the last, so the eight cells from 14 come
        // again from 22.
        Assert.Equal(cells[14..22], cells[22..30]);
        Assert.Equal(["1", "1", "", "", "0", "1", ""], cells[30..]);

        // A magic skill lengthens the row: its 3 stands in cell 38 and its 7 in cell 41, past the
        // old end at 36.
        Weapon.settingMagicSkillList.Add(new(MagicSkillType.AttackUp, 3, MagicSkillTarget.Own, 7));
        Weapon.SetClipboard();
        cells = GameLoop.Host.Clipboard.Split('\t');
        Assert.Equal(("3", "200", "7", ""), (cells[38], cells[40], cells[41], cells[42]));
    }

    [Fact]
    public void The_meter_counts_each_hit_for_a_second()
    {
        Foe.GenerateEnemyObject();
        game.RunUntil(() => Foe.CanGenerateEnemy);
        var enemy = Battle.enemyManager.EnemyList[^1];
        Assert.Equal(101, enemy.EnemyData.Id);
        // An attack of 12 above the defence makes sure that some damage gets through.
        enemy.ReceiveAttack(Battle.PlayerObject.GetAttackRelay(enemy, AttackerType.Enemy, enemy.Defense + 12, Tessaron.Define.Attribute.None, null, 0));
        game.RunUntil(() => Foe.IsHit);
        int damage = Foe.sumDamage;
        game.Run(5);
        Assert.Equal($"DPS : {damage}", Foe.dpsText.Text);
        game.RunUntil(() => !Foe.IsHit);
        // One more step lets the label follow once the hit is over. The sum falls back to 0 while
        // maxDPS keeps the highest value.
        game.Run();
        Assert.Equal(("DPS : 0", damage), (Foe.dpsText.Text, Foe.maxDPS));
    }

    static List<DebugWeaponButton> Buttons(SceneObject root) => [.. root.Children.Select(child => child.Get<DebugWeaponButton>()!)];
}
