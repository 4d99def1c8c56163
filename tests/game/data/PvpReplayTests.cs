/*
 * Checks that replays and opponents survive the way to text and back, and that Unpack turns down
 * what it can't use. JsonRecord writes the text and PvpReplayArchive packs it for sending. Unpack
 * doesn't throw on bad input here but gives a replay whose ReplayVersion is -1, which is what the
 * tests look for.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

public class PvpReplayTests
{
    [Fact]
    public void A_replay_survives_as_text_with_the_places_that_the_player_chose()
    {
        var replay = new PvpReplayLogData { ReplayVersion = 10, Seed = 7, PvpStageNameData = new() { Id = 3 } };
        replay.SetUnitDataList([new() { PvpGameTime = 99, UnitType = UnitType.Enemy, Position = new(-50, 3) }]);
        replay.SetTechnicalAttackReplayDataList([new(5, 80), new RandomWarpClickReplayData(6, 70, new(1, -2))]);
        replay.SetPlayerInputLogList([new() { FrameCount = 4, XVector = -1 }]);

        string text = JsonRecord.Write(replay);
        // The short names and their order are compared literally, because replays that are already
        // stored or sent use them.
        Assert.Contains("""
            "pl":[{"f":4,"x":-1,"y":0,"i":false}],"ul":[{"t":99,"u":2,"n":0,"p":{"m_X":-50,"m_Y":3},
            """.Trim(), text);
        Assert.Contains("""
            "tl":[{"a":5,"b":80},{"a":6,"b":70,"c":{"m_X":1,"m_Y":-2}}]
            """.Trim(), text);
        var read = JsonRecord.Read<PvpReplayLogData>(text);
        Assert.Equal(text, JsonRecord.Write(read));
        // The entry with a position must come back as its own type, or the place that the player
        // chose would be lost.
        Assert.Equal(new(1, -2), Assert.IsType<RandomWarpClickReplayData>(read.TechnicalAttackReplayDataList[1]).Position);
    }

    [Fact]
    public void An_opponent_goes_to_the_server_and_comes_back()
    {
        var side = new PvpUserData("12", new() { Id = 101, Level = 9, OpenMagicSkills = [true] }, [new() { WeaponId = 1011 }], [new(1, 2)], [new(AllianceParameter.GoldS, 1)])
        {
            PvpClass = PvpClass.Gold2,
            LocalizeType = LocalizeType.Korean,
        };
        var wire = side.GetPvpOtherUserData();
        Assert.Equal(("Gold2", 3, 101, 9), (wire.ClassName, wire.DeckData.DeckVersion, wire.DeckData.CharacterId, wire.DeckData.CharacterLevel));
        // Goes the whole way, from the side to the wire form, to text and back. Comparing the
        // texts covers each field that is written, not just the four above.
        Assert.Equal(JsonRecord.Write(side), JsonRecord.Write(new PvpUserData(JsonRecord.Read<PvpOtherUserData>(JsonRecord.Write(wire)))));
    }

    [Fact]
    public void A_replay_travels_unless_it_is_too_long()
    {
        // The name isn't ASCII, so this also shows that packing keeps such characters.
        var replay = new PvpReplayLogData { ReplayVersion = 10, OwnData = new() { Name = "剣" } };
        Assert.Equal(JsonRecord.Write(replay), JsonRecord.Write(PvpReplayArchive.Unpack(PvpReplayArchive.Pack(replay))));

        // Random numbers hardly compress, so 40,000 units make the replay too long. Pack then
        // leaves out the corrections, and the rest must arrive unchanged.
        var dice = new Random(1);
        replay.SetUnitDataList(Enumerable.Range(0, 40_000).Select(_ => new UnitData { PvpGameTime = dice.Next() }));
        Assert.Equal(JsonRecord.Write(replay.WithoutCorrections()), JsonRecord.Write(PvpReplayArchive.Unpack(PvpReplayArchive.Pack(replay))));

        // The player's inputs can't be left out, since the duel is replayed from them. With
        // 100,000 of them nothing usable can be sent, and the reader gets -1.
        replay.SetPlayerInputLogList(Enumerable.Range(0, 100_000).Select(_ => new PlayerInputLog { FrameCount = dice.Next() }));
        Assert.Equal(-1, PvpReplayArchive.Unpack(PvpReplayArchive.Pack(replay)).ReplayVersion);
    }

    /// <summary>Everything has as many digits as it can have.</summary>
    [Fact]
    public void The_longest_duel_can_be_seen_by_others()
    {
        // So many corrections must still fit, so Pack may not drop them here; the count at the end
        // would be 0 if it did.
        const int Corrections = 50_000;
        var replay = SoundReplay.Create(seed: 999);
        IntVector far = new(-10_000, -10_000);
        replay.SetUnitDataList(Enumerable.Repeat(
            new UnitData { PvpGameTime = 18_000, UnitType = UnitType.Enemy, UnitNumber = 100_001, Position = far, Velocity = far, UnitVelocity = far }, Corrections));
        string text = PvpReplayArchive.Pack(replay);
        Assert.True(text.Length < 350_000);
        Assert.Equal(Corrections, PvpReplayArchive.Unpack(text).UnitDataList.Count);
    }

    /// <summary>A few kilobytes of these would keep a game busy for seconds.</summary>
    [Theory]
    [InlineData("{},", 1_000_000)]
    [InlineData(" ", 10_000_000)]
    public void What_no_duel_can_hold_is_shown_to_nobody(string element, int count)
    {
        string sound = JsonRecord.Write(SoundReplay.Create(seed: 7));
        // Puts the elements at the front of the unit list. The closing "{}" keeps the added text
        // from ending in a comma, while spaces need no such end.
        string forged = PvpReplayArchive.PackText(sound.Replace("\"ul\":[", $"\"ul\":[{string.Concat(Enumerable.Repeat(element, count))}{(element == " " ? "" : "{}")}"));
        // Repetition packs so well that the length of the packed text gives no hint of what it
        // unfolds to.
        Assert.True(forged.Length < 30_000);
        Assert.Equal(-1, PvpReplayArchive.Unpack(forged).ReplayVersion);
    }

    /// <summary>Other players send them.</summary>
    [Theory]
    [InlineData("no Base64!")]
    [InlineData("bm8gYXJjaGl2ZQ==")]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"r\":[]}")]
    public void What_is_no_replay_cant_be_seen(string? text)
    {
        // The text decides how it is used: null stands for a sound archive that has only an entry
        // "other", text that begins with a brace is packed like a replay, and the rest goes to
        // Unpack as it is.
        string other = Convert.ToBase64String(Packing.Zip([new("other", [1])]));
        Assert.Equal(-1, PvpReplayArchive.Unpack(text == null ? other : text.StartsWith('{') ? PvpReplayArchive.PackText(text) : text).ReplayVersion);
    }

    /// <summary>
    /// The name is read whatever its case; an empty or unknown one gives Beginner instead of an
    /// error.
    /// </summary>
    [Theory]
    [InlineData("gold1", PvpClass.Gold1)]
    [InlineData("", PvpClass.Beginner)]
    [InlineData("Sprout", PvpClass.Beginner)]
    public void Whoever_has_no_league_is_a_beginner(string name, PvpClass pvpClass) =>
        Assert.Equal(pvpClass, new PvpOwnUserData { ClassName = name }.PvpClassType);
}
