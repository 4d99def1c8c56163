/*
 * Fills pvpBattleData, the record of both players and the rules, from one of three sources.
 * SetData takes a replay as it was kept, or has SetEntry build the record from what was handed
 * over, or has SetPractice build one against the player's own deck. Whichever it was, both weapon
 * decks are then set from the record and the handed-over data is removed.
 */
namespace Tessaron.Pvp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Network;
using Tessaron.Util;

// What is fought, by whom, and by which rules.
public sealed partial class PvpManager
{
    /// <summary>For a practice that nobody has handed over.</summary>
    static readonly int[] usualBoons = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    /// <summary>Reads what the last scene has left. A replay goes before a match.</summary>
    public void SetData()
    {
        var temporary = Director.I.TempData;
        // The key alone decides, so a replay wins even when a match was handed over too.
        isReplay = temporary.Exists(TempKey.ToPvpReplay);
        if (isReplay)
        {
            (pvpBattleData, watchPlayer) = temporary.Get(TempKey.ToPvpReplay, (new PvpReplayLogData(), WatchPlayerType.MainPlayer));
            Hub.AddMultiTouchList(Object);
        }
        else if (temporary.Exists(TempKey.ToPvpBattle))
            SetEntry(temporary.Get(TempKey.ToPvpBattle, new PvpDeliveryTempData()));
        else
            SetPractice();
        // Both decks come from the record, so one of the branches above must have filled it first.
        PlayerWeaponDeckManager.Set(pvpBattleData.OwnData.DeckWeaponSlotList);
        MatchPlayerWeaponDeckManager.Set(pvpBattleData.MatchPlayerData.DeckWeaponSlotList);
        // Both keys go, whichever was used; one left behind would be taken again by the next
        // SetData.
        temporary.Remove(TempKey.ToPvpBattle);
        temporary.Remove(TempKey.ToPvpReplay);
    }

    void SetEntry(PvpDeliveryTempData delivery)
    {
        // Zero is the fallback for the entry time. SetData does not remove this key with the other
        // two.
        entryTime = Director.I.TempData.Get(TempKey.EntryPvpTime, 0L);
        (isRematch, isPractice) = (delivery.IsRematch, delivery.IsPractice);
        // Only the own side is read from the stores; the opponent and the rules come from the
        // delivery. The skill list is copied, so later changes to the delivered list do not reach
        // the record.
        pvpBattleData = new()
        {
            ReplayVersion = ReplayVersion,
            UpdateVersion = delivery.UpdateVersion,
            OwnData = ReadOwnData(delivery.PvpClass, delivery.ClassOrder),
            MatchPlayerData = delivery.MatchPlayerData,
            SpecialSkillAcquisitionType = delivery.SpecialSkillAcquisitionType,
            WeaponAppearanceType = delivery.WeaponAppearanceType,
            PvpStageNameData = delivery.PvpStageNameData,
            Seed = Engine.Time.Date.Millisecond,
            SpecialSkillIdList = [.. delivery.SpecialSkillIdList],
        };
    }

    /// <summary>Against a copy of the player's own basket.</summary>
    void SetPractice()
    {
        isPractice = true;
        // Read once and used for both sides, so the opponent gets the same hero, weapons and
        // boosts. Only name, rank, class and language are made up for it.
        var own = ReadOwnData(PvpClass.None, 0);
        // UpdateVersion keeps its default, and a blank stage stands in when the master list is
        // empty. The boons are copied, which keeps the shared array out of the record.
        pvpBattleData = new()
        {
            ReplayVersion = ReplayVersion,
            OwnData = own,
            MatchPlayerData = new(own.Id, own.DeckCharacterData, own.DeckWeaponSlotList, own.DeckPotentialBoostSlotList, own.DeckAllianceBoostSlotList)
            {
                Name = "none", UserRank = 1, PvpClass = PvpClass.Beginner, ClassRanking = 1, LocalizeType = LocalizeType.Japanese,
            },
            SpecialSkillAcquisitionType = SpecialSkillAcquisitionType.Random,
            WeaponAppearanceType = WeaponAppearanceType.Constance,
            PvpStageNameData = DataStore.StageName.LoadPvpMaster().FirstOrDefault() ?? new(),
            Seed = Engine.Time.Date.Millisecond,
            SpecialSkillIdList = [.. usualBoons],
        };
    }

    /// <summary>
    /// Class and place are the caller's to give; the rest is read from the stores at the time of
    /// the call.
    /// </summary>
    static PvpUserData ReadOwnData(PvpClass pvpClass, int classOrder) => new()
    {
        Id = DataStore.User.GetId(),
        UserRank = DataStore.User.GetUserRank(),
        Name = DataStore.User.GetUserName(),
        CombatPoint = DataStore.User.GetUserCombatPoint(),
        PvpClass = pvpClass,
        ClassRanking = classOrder,
        BattlePoint = DataStore.PvpBattle.GetPoint(),
        LocalizeType = DataStore.User.GetLocalize(),
        DeckCharacterData = DeckRestClient.GetPvpDeckCharacterData(),
        DeckWeaponSlotList = DeckRestClient.GetPvpSlotDeckWeapons(),
        DeckPotentialBoostSlotList = DeckRestClient.GetSlotPotentialBoosts(),
        DeckAllianceBoostSlotList = DeckRestClient.GetSlotAllianceBoosts(),
    };
}
