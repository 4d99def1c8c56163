namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A deck as servers keep it: its parts are JSON inside texts, which each look reads and each change writes anew.</summary>
public sealed class PvpDeckData
{
    [JsonKey("deck")] public string Deck = "";
    [JsonKey("cid")] public int CharacterId;
    [JsonKey("clv")] public int CharacterLevel;
    [JsonKey("potent")] public string PotentialBoost = "";

    public int DeckVersion
    {
        get => ReadDeck().DeckVersion;
        set => ChangeDeck(deck => deck.DeckVersion = value);
    }

    public DeckCharacterData DeckCharacterData
    {
        get => ReadDeck().DeckCharacterData;
        set
        {
            ChangeDeck(deck => deck.DeckCharacterData = value);
            (CharacterId, CharacterLevel) = (value.Id, value.Level);
        }
    }

    public List<DeckWeaponSlot> WeaponSlots
    {
        get => ReadDeck().DeckWeaponList;
        set => ChangeDeck(deck => deck.DeckWeaponList = value);
    }

    public List<DeckAllianceBoostSlot> AllianceBoostSlots
    {
        get => ReadDeck().AllianceBoostList;
        set => ChangeDeck(deck => deck.AllianceBoostList = value);
    }

    public List<DeckPotentialBoostSlot> PotentialBoostSlots
    {
        get => PotentialBoost == "" ? [] : JsonRecord.Read<PotentialBoostSerialization>(PotentialBoost).PotentialBoostList;
        set => PotentialBoost = JsonRecord.Write(new PotentialBoostSerialization { PotentialBoostList = value });
    }

    PvpDeckSerialization ReadDeck() => Deck == "" ? new() : JsonRecord.Read<PvpDeckSerialization>(Deck);

    void ChangeDeck(Action<PvpDeckSerialization> change)
    {
        var deck = ReadDeck();
        change(deck);
        Deck = JsonRecord.Write(deck);
    }
}

/// <summary>The deck that others fight.</summary>
public sealed class PvpDeckSerialization
{
    [JsonKey("dv")] public int DeckVersion;
    [JsonKey("dcd")] public DeckCharacterData DeckCharacterData = new();
    [JsonKey("dwl")] public List<DeckWeaponSlot> DeckWeaponList = [];
    [JsonKey("a")] public List<DeckAllianceBoostSlot> AllianceBoostList = [];
}

/// <summary>Where the player stands in the league.</summary>
public sealed class PvpOwnUserData
{
    [JsonKey("pp")] public int BattlePoint;
    [JsonKey("ct")] public string ClassName = "";
    [JsonKey("cp")] public int ClassPopulation;

    /// <summary>−1 without a place.</summary>
    [JsonKey("cr")] public int ClassOrder = -1;

    /// <summary>The season to which this belongs; below 0 for somebody who is nobody.</summary>
    [JsonKey("pv")] public int UpdateToken;

    [JsonKey("betCnt")] public int BetCnt;
    [JsonKey("deck")] public PvpDeckData DeckData = new();

    public PvpClass PvpClassType
    {
        get => PvpClassName.Read(ClassName);
        set => ClassName = PvpClassName.Write(value);
    }

    public bool IsDummy => UpdateToken < 0;
}

/// <summary>Another player with the deck to be fought.</summary>
public class PvpOtherUserData
{
    [JsonKey("ui")] public string UserId = "";
    [JsonKey("un")] public string UserName = "";
    [JsonKey("ur")] public int UserRank;
    [JsonKey("cm")] public int CombatPoint;
    [JsonKey("ct")] public string ClassName = "";
    [JsonKey("cr")] public int ClassOrder;
    [JsonKey("pp")] public int BattlePoint;
    [JsonKey("isFriend")] public bool IsFriend;
    [JsonKey("country")] public int Country;
    [JsonKey("deck")] public PvpDeckData DeckData = new();

    /// <summary>May be a language that only newer versions know.</summary>
    public LocalizeType LocalizeType { get => (LocalizeType)Country; set => Country = (int)value; }

    public PvpClass PvpClassType
    {
        get => PvpClassName.Read(ClassName);
        set => ClassName = PvpClassName.Write(value);
    }
}

/// <summary>An attack on the player's deck, with the attacker.</summary>
public sealed class PvpOtherUserDataLog : PvpOtherUserData
{
    /// <summary>So many tickets can be put on a fight.</summary>
    public const int MaxBetCount = 5;

    /// <summary>As the attacker sees it.</summary>
    [JsonKey("r")] public PvpResultType ResultOppponent;

    /// <summary>When the fight began, by which its replay is found.</summary>
    [JsonKey("t")] public long Date;

    /// <summary>When the server noted it, in seconds of its clock.</summary>
    [JsonKey("ua")] public long UpdateDate;

    /// <summary>The season to which it belongs.</summary>
    [JsonKey("ut")] public int UpdateToken;

    [JsonKey("bc")] public int RawBetCnt;

    /// <summary>When the server forgets it.</summary>
    [JsonKey("ttl")] public long DeleteDate;

    /// <summary>The tickets that the attacker has put on the fight. With a forged number the player's points would run over.</summary>
    public int BetCnt => Math.Clamp(RawBetCnt, 1, MaxBetCount);

    /// <summary>As the player sees it.</summary>
    public PvpResultType ResultOwn => ResultOppponent switch
    {
        PvpResultType.Lose => PvpResultType.Win,
        PvpResultType.Win => PvpResultType.Lose,
        _ => ResultOppponent,
    };
}

/// <summary>A season with its rules.</summary>
public sealed class PvpLeagueData
{
    /// <summary>Names the season.</summary>
    [JsonKey("ut")] public int UpdateToken;

    /// <summary>Whether it is on now.</summary>
    [JsonKey("isHeld")] public bool IsHeld;

    /// <summary>The seconds until its end.</summary>
    [JsonKey("rt")] public long RemainingTime;

    /// <summary>The seconds until the next one begins.</summary>
    [JsonKey("nht")] public int NextLeagueTime;

    /// <summary>Only replays with this version can be seen.</summary>
    [JsonKey("rv")] public int ReplayVersion;

    [JsonKey("st")] public List<PvpStageData> Stages = [];

    /// <summary>Null without any.</summary>
    public PvpStageData? Stage => Stages.FirstOrDefault();
}

/// <summary>Where and how a season is fought.</summary>
public sealed class PvpStageData
{
    /// <summary>The id of a <see cref="PvpStageNameData"/>.</summary>
    [JsonKey("id")] public int EventId;

    [JsonKey("appear")] public WeaponAppearanceType OrbTiming;
    [JsonKey("order")] public SpecialSkillAcquisitionType SkillOrder;
}

/// <summary>Players of a league, be it a ranking or those who can be fought.</summary>
public sealed class PvpRankingData
{
    [JsonKey("lu")] public List<PvpOtherUserData> ListUser = [];
}

/// <summary>The attacks on the player's deck.</summary>
public sealed class PvpDefenseLogData
{
    [JsonKey("lu")] public List<PvpOtherUserDataLog> UserList = [];
}

/// <summary>Whether the leagues are closed for repair.</summary>
public sealed class PvpMaintenanceData
{
    [JsonKey("pvpMaint")] public bool IsMaintenance;
    [JsonKey("pvpMaintDesc")] public LocalizeText Description = new();
}

/// <summary>Servers call leagues by the names of their members.</summary>
static class PvpClassName
{
    /// <summary>In any letter case, or as a number; whoever has no league is a beginner.</summary>
    public static PvpClass Read(string name) => Enum.TryParse(name, ignoreCase: true, out PvpClass found) ? found : PvpClass.Beginner;

    public static string Write(PvpClass pvpClass) => pvpClass.ToString();
}
