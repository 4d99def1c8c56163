/*
 * Gathers what a match needs to know of one side: who it is, how it stands in the league and its
 * deck. The player's own side is built from PvpOwnUserData and DataStore.User, an opponent's from
 * PvpOtherUserData, and a practice opponent's from loose parts. The first two run the private deck
 * constructor before they fill in the rest. GetPvpOtherUserData goes the other way and marks the
 * deck with DeckVersion. PvpReplayLogData holds two of these, so the keys of the fields belong to
 * the form of a replay too.
 */
namespace Tessaron.Data;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One side of a match.</summary>
public sealed class PvpUserData
{
    /// <summary>Of the layout that baskets have now.</summary>
    public const int DeckVersion = 3;

    [JsonKey("id")] public string Id = "";
    [JsonKey("userRank")] public int UserRank;
    [JsonKey("combatPoint")] public int CombatPoint;
    [JsonKey("name")] public string Name = "";
    [JsonKey("pvpClass")] public PvpClass PvpClass;
    [JsonKey("classRanking")] public int ClassRanking;
    [JsonKey("battlePoint")] public int BattlePoint;
    [JsonKey("isFriend")] public bool IsFriend;
    [JsonKey("localizeType")] public LocalizeType LocalizeType;
    [JsonKey("deckCharacterData")] public DeckCharacterData DeckCharacterData = new();
    [JsonKey("deckWeaponSlotList")] public List<DeckWeaponSlot> DeckWeaponSlotList = [];
    [JsonKey("deckPotentialBoostSlotList")] public List<DeckPotentialBoostSlot> DeckPotentialBoostSlotList = [];
    [JsonKey("deckAllianceBoostSlotList")] public List<DeckAllianceBoostSlot> DeckAllianceBoostSlotList = [];

    /// <summary>
    /// Leaves empty texts, zeros and empty lists rather than nulls; PvpReplayLogData starts both
    /// sides like this.
    /// </summary>
    public PvpUserData() { }

    /// <summary>The player of this game.</summary>
    public PvpUserData(PvpOwnUserData status) : this(status.DeckData)
    {
        // Identity, rank and combat points are read from DataStore.User at this moment, the league
        // standing from the status. Later changes there don't reach this object.
        Id = DataStore.User.GetId();
        UserRank = DataStore.User.GetUserRank();
        CombatPoint = DataStore.User.GetUserCombatPoint();
        Name = DataStore.User.GetUserName();
        LocalizeType = DataStore.User.GetLocalize();
        PvpClass = status.PvpClassType;
        ClassRanking = status.ClassOrder;
        BattlePoint = status.BattlePoint;
        // The player's own side always counts as a friend; for an opponent the flag comes with the
        // data.
        IsFriend = true;
    }

    public PvpUserData(PvpOtherUserData player) : this(player.DeckData)
    {
        Id = player.UserId;
        UserRank = player.UserRank;
        CombatPoint = player.CombatPoint;
        Name = player.UserName;
        LocalizeType = player.LocalizeType;
        PvpClass = player.PvpClassType;
        ClassRanking = player.ClassOrder;
        BattlePoint = player.BattlePoint;
        IsFriend = player.IsFriend;
    }

    /// <summary>An opponent for practice, who is nobody.</summary>
    public PvpUserData(
        string id,
        DeckCharacterData character,
        IEnumerable<DeckWeaponSlot> weapons,
        IEnumerable<DeckPotentialBoostSlot> potentialBoosts,
        IEnumerable<DeckAllianceBoostSlot> allianceBoosts)
    {
        // CombatPoint, BattlePoint and IsFriend aren't set here, so they stay 0, 0 and false.
        Id = id;
        UserRank = 1;
        Name = "none";
        PvpClass = PvpClass.Beginner;
        ClassRanking = 1;
        LocalizeType = LocalizeType.Japanese;
        DeckCharacterData = character;
        // The three lists are built anew, so adding or removing slots here leaves the caller's
        // collections as they were.
        DeckWeaponSlotList = [.. weapons];
        DeckPotentialBoostSlotList = [.. potentialBoosts];
        DeckAllianceBoostSlotList = [.. allianceBoosts];
    }

    PvpUserData(PvpDeckData deck)
    {
        DeckCharacterData = deck.DeckCharacterData;
        // The lists are taken over, not copied, so a slot added through this object also appears
        // in the list that was handed in.
        DeckWeaponSlotList = deck.WeaponSlots;
        DeckPotentialBoostSlotList = deck.PotentialBoostSlots;
        DeckAllianceBoostSlotList = deck.AllianceBoostSlots;
    }

    /// <summary>As servers would tell of the player.</summary>
    public PvpOtherUserData GetPvpOtherUserData() => new()
    {
        UserId = Id,
        UserName = Name,
        UserRank = UserRank,
        CombatPoint = CombatPoint,
        PvpClassType = PvpClass,
        ClassOrder = ClassRanking,
        BattlePoint = BattlePoint,
        IsFriend = IsFriend,
        LocalizeType = LocalizeType,
        DeckData = new()
        {
            DeckVersion = DeckVersion,
            DeckCharacterData = DeckCharacterData,
            WeaponSlots = DeckWeaponSlotList,
            AllianceBoostSlots = DeckAllianceBoostSlotList,
            PotentialBoostSlots = DeckPotentialBoostSlotList,
        },
    };
}
