/*
 * Checks what a weapon icon shows for a weapon, for the order of a list and for a hero. The icon
 * is made from a template on the canvas of a started game, so the constructor relies on the game
 * field being set before it runs. Each test feeds the icon and then reads its parts by name.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class WeaponIconTests : IDisposable
{
    readonly StartedGame game = new();
    readonly WeaponBaseIcon icon;

    public WeaponIconTests() => icon = Template.Find("battle/hud/WeaponIcon").Create(game.Canvas.Root).Get<WeaponBaseIcon>()!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Null stands both for a part that is missing and for one that is hidden, so a test can expect
    /// null for no text.
    /// </summary>
    string? TextOf(string part) => icon.Object.Find(part) is { IsActive: true } found ? found.Get<Label>()!.Text : null;

    [Theory]
    [InlineData(WeaponType.Sword, WeaponSortType.Attack, "ATK 20")]
    [InlineData(WeaponType.Shield, WeaponSortType.Attack, "Blocks 20")]
    [InlineData(WeaponType.Sword, WeaponSortType.MagicSkill, "Traits 1")]
    [InlineData(WeaponType.Sword, WeaponSortType.Level, null)]
    [InlineData(WeaponType.Sword, WeaponSortType.None, null)]
    public void Tells_the_value_by_which_a_list_is_ordered(WeaponType type, WeaponSortType order, string? expected)
    {
        // Of the two skills the one with OpenLevel 1 counts and the one with 15 doesn't, hence
        // "Traits 1".
        var weapon = new WeaponData { WeaponType = type, Rarity = Rarity.Rare, BaseAttack = 20, MaxLevel = 30, WeaponSkillList = [new() { OpenLevel = 1 }, new() { OpenLevel = 15 }] };
        icon.SetWeaponData(weapon, 1, 2, order);
        Assert.Equal((expected, order != WeaponSortType.None), (TextOf("Status"), TextOf("Level") != null && icon.Object.Find("Limit")!.IsActive));
    }

    [Theory]
    [InlineData(Attribute.Fire, WeaponType.Bow, true, false)]
    [InlineData(Attribute.Water, WeaponType.Sword, true, true)]
    [InlineData(Attribute.Water, WeaponType.Bow, false, false)]
    [InlineData(Attribute.Dark, WeaponType.Sword, false, true)]
    public void Glows_if_it_suits_the_hero(Attribute attribute, WeaponType type, bool isAttribute, bool isType)
    {
        // A hero of fire who makes swords stronger, and those of water once more.
        icon.Initialize(
            [new() { MagicSkill = 1, TargetWeapon = MagicSkillTarget.Sword }, new() { MagicSkill = 2, TargetWeapon = MagicSkillTarget.All }],
            [new() { Id = 1, SkillTypeId = (int)SkillType.AttackUp, IsSword = true }, new() { Id = 2, SkillTypeId = (int)SkillType.WaterAttributeUp, IsSword = true }],
            new() { Attribute = Attribute.Fire });
        // A water sword lights both marks: the second skill raises water for swords, the first
        // raises swords. A water bow lights none, though the second target is All, because both
        // rows have just IsSword set.
        icon.SetWeaponData(new WeaponData { Attribute = attribute, WeaponType = type }, 1, 0, WeaponSortType.Level);
        Assert.Equal((isAttribute, isType), (icon.Object.Find("AttributeMatch")!.IsActive, icon.Object.Find("KindMatch")!.IsActive));
    }
}
