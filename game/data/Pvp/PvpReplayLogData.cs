namespace Tessaron.Data;

using System.Text.Json;
using System.Text.Json.Serialization;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>All that it takes to see a match again.</summary>
/// <remarks>Times are those of the clock that counts down, places and speeds are in units; both are held in hundredths.</remarks>
public sealed class PvpReplayLogData
{
    /// <summary>−1 for a match that can't be seen again.</summary>
    [JsonKey("r")] public int ReplayVersion;

    /// <summary>The version of the league's rules.</summary>
    [JsonKey("u")] public int UpdateVersion;

    [JsonKey("o")] public PvpUserData OwnData = new();
    [JsonKey("m")] public PvpUserData MatchPlayerData = new();
    [JsonKey("s")] public SpecialSkillAcquisitionType SpecialSkillAcquisitionType;
    [JsonKey("w")] public WeaponAppearanceType WeaponAppearanceType;
    [JsonKey("n")] public PvpStageNameData PvpStageNameData = new();

    /// <summary>Every chance in the match comes from it.</summary>
    [JsonKey("se")] public int Seed;

    [JsonKey("pl")] public List<PlayerInputLog> PlayerInputLogList = [];
    [JsonKey("ul")] public List<UnitData> UnitDataList = [];
    [JsonKey("sl")] public List<int> SpecialSkillIdList = [];
    [JsonKey("tl"), TechnicalAttackList] public List<TechnicalAttackReplayData> TechnicalAttackReplayDataList = [];

    /// <summary>The same match.</summary>
    public PvpReplayLogData WithoutCorrections()
    {
        var copy = (PvpReplayLogData)MemberwiseClone();
        copy.UnitDataList = [];
        return copy;
    }

    public void SetPlayerInputLogList(IEnumerable<PlayerInputLog> list) => PlayerInputLogList = [.. list];

    public void SetUnitDataList(IEnumerable<UnitData> list) => UnitDataList = [.. list];

    public void SetTechnicalAttackReplayDataList(IEnumerable<TechnicalAttackReplayData> list) => TechnicalAttackReplayDataList = [.. list];
}

/// <summary>What the player held while nothing changed.</summary>
public sealed class PlayerInputLog
{
    /// <summary>How often the input was read meanwhile.</summary>
    [JsonKey("f")] public int FrameCount;

    /// <summary>−1, 0 or 1, as upwards.</summary>
    [JsonKey("x")] public sbyte XVector;

    [JsonKey("y")] public sbyte YVector;

    /// <summary>The stick was already held far enough to move.</summary>
    [JsonKey("i")] public bool IsTouching;

    public PlayerInputLog() { }

    public PlayerInputLog(PlayerInputLog other)
    {
        FrameCount = other.FrameCount;
        Set(other.XVector, other.YVector, other.IsTouching);
    }

    public void Set(sbyte xVector, sbyte yVector, bool isTouching) => (XVector, YVector, IsTouching) = (xVector, yVector, isTouching);

    public void IncreaseFrameCount() => FrameCount++;

    public void DecreaseFrameCount() => FrameCount--;
}

/// <summary>A technical attack of the player.</summary>
public class TechnicalAttackReplayData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int GameTime;

    public TechnicalAttackReplayData() { }

    public TechnicalAttackReplayData(int id, int pvpGameTime) => (Id, GameTime) = (id, pvpGameTime);
}

/// <summary>A list of technical attacks in which chosen places keep their place.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class TechnicalAttackListAttribute : JsonConverterAttribute
{
    const string PlaceMember = "c";

    public override JsonConverter CreateConverter(System.Type type) => new Converter();

    sealed class Converter : JsonConverter<List<TechnicalAttackReplayData>>
    {
        public override List<TechnicalAttackReplayData> Read(ref Utf8JsonReader reader, System.Type type, JsonSerializerOptions options) =>
            [.. JsonElement.ParseValue(ref reader).EnumerateArray().Select(attack =>
                attack.TryGetProperty(PlaceMember, out _)
                    ? attack.Deserialize<RandomWarpClickReplayData>(options)!
                    : attack.Deserialize<TechnicalAttackReplayData>(options)!)];

        public override void Write(Utf8JsonWriter writer, List<TechnicalAttackReplayData> value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            foreach (var attack in value)
                JsonSerializer.Serialize(writer, attack, attack.GetType(), options);
            writer.WriteEndArray();
        }
    }
}

/// <summary>The place to which the player chose to jump.</summary>
public sealed class RandomWarpClickReplayData : TechnicalAttackReplayData
{
    [JsonKey("c")] public IntVector Position;

    public RandomWarpClickReplayData() { }

    public RandomWarpClickReplayData(int id, int pvpGameTime, IntVector position) : base(id, pvpGameTime) => Position = position;
}

/// <summary>Where a unit was when it touched something; a replay puts it there again.</summary>
public struct UnitData
{
    [JsonKey("t")] public int PvpGameTime;
    [JsonKey("u")] public UnitType UnitType;

    /// <summary>The side of a player, the number of an enemy.</summary>
    [JsonKey("n")] public int UnitNumber;

    [JsonKey("p")] public IntVector Position;
    [JsonKey("v")] public IntVector Velocity;

    /// <summary>How fast it wanted to move by itself.</summary>
    [JsonKey("uv")] public IntVector UnitVelocity;
}

/// <summary>The result of a match.</summary>
public sealed class PvpLogData(
    PvpResultType resultOppponent, PvpResultType resultOwn, long date, long updateDate, int updateToken, int betCnt, long deleteDate)
{
    public PvpResultType resultOppponent = resultOppponent, resultOwn = resultOwn;
    public long date = date, updateDate = updateDate;
    public int updateToken = updateToken, betCnt = betCnt;
    public long deleteDate = deleteDate;
}
