/*
 * Checks that the tables in Define cover their enums, so that a new enum value without its key,
 * file name or token fails here. CheckKeys does this for the keys of saved data, and the remaining
 * tests do it for sounds, tracked events and missions. The last ones pin version numbers and what
 * is given for values outside an enum. Nothing is read from or saved to the store.
 */
namespace Tessaron.Tests;

using System.Text.RegularExpressions;
using Tessaron.Define;

public class DefineTests
{
    [Fact]
    public void Every_value_has_a_key_of_its_own()
    {
        // The type argument picks the overload of KeyName that fits, so each enum needs its own
        // line here.
        CheckKeys<UserDataKind>(Define.KeyName);
        CheckKeys<UserFlagKind>(Define.KeyName);
        CheckKeys<UserWeaponKind>(Define.KeyName);
        CheckKeys<UserCharacterKind>(Define.KeyName);
        CheckKeys<UserStageKind>(Define.KeyName, UserStageKind.None);
        CheckKeys<UserPotentialBoostKind>(Define.KeyName);
        CheckKeys<UserItemKind>(Define.KeyName);
        CheckKeys<UserMissionKind>(Define.KeyName);
        CheckKeys<UserBattleKind>(Define.KeyName);
        CheckKeys<UserPvpBattleKind>(Define.KeyName);
        CheckKeys<UserMessageBoxKind>(Define.KeyName);
        CheckKeys<UserHalfPriceGachaKind>(Define.KeyName);
        CheckKeys<UserAllianceBoostKind>(Define.KeyName);
        CheckKeys<UserPunitiveForceKind>(Define.KeyName);
        CheckKeys<UserDownloadKind>(Define.KeyName);
        CheckKeys<UserCooperationKind>(Define.KeyName);
    }

    [Fact]
    public void Every_sound_has_a_file()
    {
        // The comparison works both ways: None must have an empty name, and no other value may
        // have one.
        Assert.All(Enum.GetValues<BgmDefine>(), music => Assert.Equal(music == BgmDefine.None, Define.FileName(music) == ""));
        Assert.All(Enum.GetValues<SeDefine>(), effect => Assert.Equal(effect == SeDefine.None, Define.FileName(effect) == ""));
    }

    [Fact]
    public void Every_tracked_event_has_a_token_of_its_own()
    {
        var events = Enum.GetValues<AttributionTrackingDefine>().Where(tracked => tracked != AttributionTrackingDefine.None).ToList();
        Assert.All(events, tracked => Assert.Matches("^[a-z0-9]{6}$", Define.AttributionToken(tracked)));
        Assert.Equal(events.Count, events.Select(Define.AttributionToken).Distinct().Count());
    }

    /// <summary>
    /// Both sides are in enum order, so a missing judge fails just as a surplus one does.
    /// </summary>
    [Fact]
    public void Every_mission_event_knows_how_it_counts() =>
        Assert.Equal(Enum.GetValues<MissionJudge>().Where(judge => judge != MissionJudge.None), Define.MissionJudgeGroup.Keys.Order());

    /// <summary>
    /// Each part has two decimal places: 2.2.1 gives 2 * 10000 + 2 * 100 + 1 = 20201. A fourth part
    /// is left out, and no part may exceed 99 without running into the next.
    /// </summary>
    [Theory]
    [InlineData("2.2.1", 20201)]
    [InlineData("1.10.3.7", 11003)]
    public void Versions_can_be_compared(string version, int number) => Assert.Equal(number, Define.CalcVersion(version));

    [Fact]
    public void A_wrong_language_is_japanese()
    {
        // Nine is no value of either enum. An unknown language falls back to Japanese, an unknown
        // sheet to an empty name.
        Assert.Equal(("Japanese", "jp"), (Define.Localize((LocalizeType)9), Define.Path(LocalizeType.None)));
        Assert.Equal("", Define.Name((LocalizeSheet)9));
    }

    /// <summary>
    /// Keys must be three digits, an underscore and a name, and must differ, since two kinds with
    /// one key in a file would overwrite each other. Values passed in without are left out of that
    /// and must have an empty key.
    /// </summary>
    static void CheckKeys<TKind>(Func<TKind, string> keyName, params TKind[] without) where TKind : struct, Enum
    {
        var keys = Enum.GetValues<TKind>().Except(without).Select(keyName).ToList();
        Assert.All(keys, key => Assert.Matches(new Regex(@"^\d{3}_\w+$"), key));
        Assert.Equal(keys.Count, keys.Distinct().Count());
        Assert.All(without, kind => Assert.Equal("", keyName(kind)));
    }
}
