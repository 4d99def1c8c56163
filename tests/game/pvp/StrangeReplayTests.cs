/*
 * Tries whether PvpReplayCheck refuses broken replays and whether those it lets through can be
 * played. The constructor writes one good record as text, and the tests read or parse that text
 * anew, so no change reaches another try. Some tests spoil a single member or name and expect a
 * refusal. The last one has Change spoil values at random, sends the text through
 * PvpReplayArchive, and gives what passes the check to Play.
 */
namespace Tessaron.Tests;

using System.Text.Json.Nodes;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Util;

/// <summary>Strangers make replays: whatever stands in one, it is refused, or it plays.</summary>
[Collection("game")]
public sealed class StrangeReplayTests : IDisposable
{
    const int Tried = 15, Seconds = 10;

    readonly StartedGame game = new();
    /// <summary>
    /// The seed is fixed, so a failing change comes again in the next run.
    /// </summary>
    readonly RandomGenerator random = new(4);
    readonly string sound;

    public StrangeReplayTests()
    {
        FreshTables.Take();
        sound = JsonRecord.Write(MakeRecord());
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("r", "11")]
    [InlineData("u", "8")]
    [InlineData("se", "1000")]
    [InlineData("o", "null")]
    [InlineData("pl", """[{"f":-1}]""")]
    [InlineData("pl", """[{"f":2000000000}]""")]
    [InlineData("pl", """[null]""")]
    [InlineData("n", """{"a":1,"c":"../../secret"}""")]
    public void What_no_duel_has_is_refused(string member, string value)
    {
        // The unchanged record has to pass first, otherwise a refusal would say nothing about the
        // changed member.
        Assert.True(PvpReplayCheck.IsPlayable(JsonRecord.Read<PvpReplayLogData>(sound), league: 7));
        var changed = JsonNode.Parse(sound)!;
        // The members go by their short names in the JSON text. Parsing "null" gives a null node,
        // which is written as a JSON null.
        changed[member] = JsonNode.Parse(value);
        Assert.False(PvpReplayCheck.IsPlayable(JsonRecord.Read<PvpReplayLogData>(changed.ToJsonString()), league: 7));
    }

    /// <summary>
    /// One name breaks the line, the other is too long. Only the opponent's name is changed, so the
    /// refusal has to come from that side.
    /// </summary>
    [Theory]
    [InlineData("Two\nlines")]
    [InlineData("Somebody who has a lot to say")]
    public void Names_that_run_over_others_are_refused(string name)
    {
        var record = JsonRecord.Read<PvpReplayLogData>(sound);
        record.MatchPlayerData.Name = name;
        Assert.False(PvpReplayCheck.IsPlayable(record, league: 7));
    }

    [Fact]
    public void Whatever_somebody_changes_in_a_replay_it_plays_or_is_refused()
    {
        int played = 0;
        for (int i = 0; i < Tried; i++)
        {
            // Packs and unpacks the text first, so the check sees what comes out of an archive.
            var strange = PvpReplayArchive.Unpack(PvpReplayArchive.PackText(Change()));
            if (!PvpReplayCheck.IsPlayable(strange))
                continue;
            Play(strange);
            played++;
        }
        // At least one must have played and at least one been refused; otherwise one half of the
        // rule would have gone untried.
        Assert.InRange(played, 1, Tried - 1);
        // Errors that were only logged while playing count as failures too.
        LoggedErrors.AssertNone();
    }

    /// <summary>
    /// Fills the lists with entries of several kinds, so that Change finds something to spoil in
    /// each. Both sides are one object here, but become two once the record is written and read
    /// back.
    /// </summary>
    static PvpReplayLogData MakeRecord()
    {
        var hero = new Data.Network.DeckCharacterData { Id = Define.CharacterStartId, Level = 20, OpenTechnicalAttacks = [true, true, true] };
        var side = new PvpUserData("1", hero, [new() { WeaponId = 1011, WeaponLevel = 1 }, new() { SlotIndex = 1, WeaponId = 5031, WeaponLevel = 5 }], [new(1, 3)], []);
        return new()
        {
            ReplayVersion = PvpReplayCheck.ReplayVersion, UpdateVersion = 7, Seed = 5, OwnData = side, MatchPlayerData = side, SpecialSkillIdList = [1, 2, 3],
            PvpStageNameData = DataStore.StageName.LoadPvpMaster()[0],
            PlayerInputLogList = [new(), new() { FrameCount = 100, XVector = 1 }, new() { FrameCount = 10, YVector = 1 }, new() { FrameCount = 300, XVector = -1, IsTouching = true }],
            UnitDataList = [new() { PvpGameTime = 17990, UnitType = UnitType.Player, UnitNumber = 2, Position = new(100, 200) }, new() { PvpGameTime = 17980, UnitType = UnitType.Enemy, UnitNumber = 100001 }],
            TechnicalAttackReplayDataList = [new(1011, 17900), new RandomWarpClickReplayData(1012, 17800, new(100, 300))],
        };
    }

    /// <summary>One to four values are others, far away from what they were, or gone.</summary>
    string Change()
    {
        var record = JsonNode.Parse(sound)!;
        // The upper end is left out, so this gives 1 to 4 rounds.
        for (int left = random.Range(1, 5); left > 0; left--)
        {
            var values = new List<JsonNode>();
            // Collected anew in each round, because the round before may have removed values or
            // put new ones in.
            Collect(record, values);
            var one = values[random.Range(0, values.Count)];
            // Draws 0 to 6. The last arm takes 6 and gives a number from 0 to 4, which is more
            // likely to be allowed than the extremes and so lets some records through.
            JsonNode? other = random.Range(0, 7) switch
            {
                0 => JsonValue.Create(int.MaxValue),
                1 => JsonValue.Create(-1),
                2 => null,
                3 => JsonValue.Create("?"),
                4 => new JsonArray(),
                5 => JsonValue.Create(random.Range(0, 100_000)),
                _ => JsonValue.Create(random.Range(0, 5)),
            };
            // An element is replaced at its index, a member under its name. With null the place
            // stays and holds a JSON null.
            if (one.Parent is JsonArray list)
                list[list.IndexOf(one)] = other;
            else
                one.Parent!.AsObject()[one.GetPropertyName()] = other;
        }
        return record.ToJsonString();
    }

    static void Collect(JsonNode? node, List<JsonNode> found)
    {
        // Lists and objects are taken as well as single values, so a whole branch can be replaced
        // at once. The root has no parent and is left out, as are JSON nulls, which are null here.
        if (node?.Parent != null)
            found.Add(node);
        if (node is JsonObject members)
            foreach (var (_, member) in members)
                Collect(member, found);
        else if (node is JsonArray items)
            foreach (var item in items)
                Collect(item, found);
    }

    void Play(PvpReplayLogData record)
    {
        // The manager of the replay before may still be there and in play. Comparing with it makes
        // the wait hold out for the new one.
        var before = Scene.Find<PvpManager>();
        Director.I.TempData.Add(TempKey.ToPvpReplay, (record, WatchPlayerType.MatchPlayer));
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsPlayBattle: true } found && found != before, 2000);
        // Reckons 50 steps to a second, so 10 seconds are 500 steps.
        game.Run(Seconds * 50);
    }
}
