/*
 * Opens the dialogs for gifts, new ranks, best times, weapons and traits with sample data from the
 * master tables. OnStarted gives each button in Kinds its own name as the argument for Open, which
 * picks the method and the amounts. Each method copies a template onto the overlay, fills the copy
 * and has it destroyed at the end, so every tap begins with a fresh dialog. FindGifts supplies the
 * gifts for the single gift and for the ranks.
 */
namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Every way in which players are given something, with little and with much.</summary>
public sealed class HonourPage : Component
{
    /// <summary>Each opens the dialog that it is named after.</summary>
    public SceneObject Kinds;

    public UtilCommonItemDialog Gift;
    public RankUpDialog RankUp;
    public TimeAttackDialog Times;
    public WeaponDetailDialog Weapon;
    public MagicSkillAllViewDialog AllTraits;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        Director.I.Sound.RegisterSe(SeDefine.LoginStamp);
        Director.I.Sound.LoadSound();
        foreach (var kind in Kinds.Children)
            kind.Get<CommonButton>()!.SetClick(() => Open(kind.Name));
    }

    void Open(string kind)
    {
        // A button whose name has no case here does nothing when it is tapped, so a new one needs
        // both the object and a case.
        switch (kind)
        {
            case "Gift": OpenGift(); break;
            case "Rank0": OpenRanks(1, gifts: 0); break;
            case "Rank1": OpenRanks(1, gifts: 1); break;
            case "Rank8": OpenRanks(1, gifts: 8); break;
            case "Ranks": OpenRanks(3, gifts: 1); break;
            case "Times": OpenTimes(-1); break;
            case "Medal": OpenTimes(430); break;
            case "Medals": OpenTimes(75.25f); break;
            case "Weapon": OpenWeapon(1, traits: 0); break;
            case "Trait": OpenWeapon(12, traits: 1); break;
            case "Traits": OpenWeapon(int.MaxValue, traits: 4); break;
            case "AllTraits": OpenAllTraits(); break;
        }
    }

    void OpenGift()
    {
        var dialog = Gift.Copy(Director.I.Overlay.Content);
        // FindGifts cuts its list off at the count, so 1 gives just the weapon of the highest
        // rarity, 8 the five fixed gifts and three items, and 0 an empty list.
        dialog.SetData(FindGifts(1)[0]);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.OpenDialog();
    }

    void OpenRanks(int count, int gifts)
    {
        const int First = 9;
        var dialog = RankUp.Copy(Director.I.Overlay.Content);
        // The list holds one rank more than are climbed, as it includes the one before the first
        // rise: for three rises these are 9, 10, 11 and 12.
        dialog.UserRankDataList = [.. Enumerable.Range(First, count + 1).Select(rank => new UserRankData { Level = rank, MaxStamina = 39 + rank, PotentialBoostLimit = rank - First, ItemList = FindGifts(gifts) })];
        Rise(First + 1);

        // Each rise hands the dialog the next one as its callback, and the last hands over
        // Destroy. With a count of 3 it runs through 10, 11 and 12; with 1 it ends after 10.
        void Rise(int rank) => dialog.RankUp(rank, rank < First + count ? () => Rise(rank + 1) : dialog.Object.Destroy);
    }

    void OpenTimes(float bestTime)
    {
        var dialog = Times.Copy(Director.I.Overlay.Content);
        dialog.SetStageData(DataStore.StageName.LoadNormalMaster()[1], bestTime);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.OpenDialog();
    }

    /// <summary>The one with the most to tell, as it would be at that level.</summary>
    void OpenWeapon(int level, int traits)
    {
        var dialog = Weapon.Copy(Director.I.Overlay.Content);
        // The number of traits decides, and evolution only between equals. The table must have a
        // row, as the result is used without a check.
        var row = DataStore.Weapon.LoadMaster().MaxBy(weapon => (weapon.WeaponSkillList.Count, weapon.EvolutionCount))!;
        var weapon = row.WithAttack(row.BaseAttack);
        // Replaces the weapon's own traits. Four slots get the ids 1 to 4 and the levels 1, 5, 9
        // and 13; with none the list is empty.
        weapon.WeaponSkillList = [.. Enumerable.Range(0, traits).Select(slot => new SettingsWeaponSkill { Id = 1 + slot, SkillLevel = 1 + 4 * slot, OpenLevel = 1, TargetWeapon = MagicSkillTarget.Only })];
        dialog.SetCloseAction(dialog.Object.Destroy);
        // Math.Min keeps the level within what the weapon allows, which is why "Traits" can pass
        // int.MaxValue to get the highest. Only the page with a single trait shows the lock.
        dialog.SetWeaponData(weapon, Math.Min(level, weapon.MaxLevel), 700, traits, false, true, false, traits == 1 ? WeaponDetailDialog.LockType.Lock : WeaponDetailDialog.LockType.None);
    }

    /// <summary>As they are for a grown hero with ten weapons.</summary>
    void OpenAllTraits()
    {
        var dialog = AllTraits.Copy(Director.I.Overlay.Content);
        dialog.SetCloseAction(dialog.Object.Destroy);
        // Weapons without a trait would add nothing to this view. Below, those at even places get
        // their highest level and the others level 1, while the limit breaks go 0, 1, 2 and round
        // again.
        var weapons = DataStore.Weapon.LoadMaster().Where(weapon => weapon.WeaponSkillList.Count > 0).TakeLast(10);
        dialog.SetDataAndOpen(
            new() { Id = Tessaron.Define.Define.CharacterStartId, Level = 30, OverLimitCount = 2, OpenMagicSkills = [.. Enumerable.Repeat(true, 10)], OpenTechnicalAttacks = [true, true, true] },
            [.. weapons.Select((weapon, index) => new UserWeaponData { WeaponId = weapon.Id, WeaponLevel = index % 2 == 0 ? weapon.MaxLevel : 1, LimitBreak = index % 3 })],
            WeaponSortType.Attack, isResources: false);
    }

    /// <summary>A weapon, a hero, money and things.</summary>
    static List<ItemPatternData> FindGifts(int count) =>
    [
        .. new ItemPatternData[]
        {
            new(ItemType.Weapon, DataStore.Weapon.LoadMaster().MaxBy(weapon => weapon.Rarity)!.Id, 1),
            new(ItemType.Gem, 0, 50),
            new(ItemType.Money, 0, 12_000),
            new(ItemType.Character, DataStore.Character.LoadMaster()[0].Id, 1),
            new(ItemType.Experience, 0, 300),
        }.Concat(DataStore.Item.LoadMaster().Select(item => new ItemPatternData(item.ItemType, item.Id, 9999))).Take(count),
    ];
}
