/*
 * Starts a practice match from the debug page for player duels and checks that the match got the
 * chosen opponent and map. The test goes the way of a developer: it waits for the page, sets the
 * drop-downs, starts the battle and reads PvpBattleData once the duel has faded in.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.PvpTop.Debug;
using Tessaron.Tools;
using Tessaron.Util;

[Collection("game")]
public sealed class DebugPvpTopTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose()
    {
        GalleryMenu.FirstPage = "";
        game.Dispose();
    }

    [Theory]
    [InlineData("God", PvpClass.God, 11)]
    [InlineData("自分自身", PvpClass.Beginner, 51)]
    public void A_practice_begins_against_any_class_and_against_oneself(string opponent, PvpClass expected, int map)
    {
        GalleryMenu.FirstPage = nameof(SceneName.DebugPvpTop);
        _ = Scene.Load(ToolStart.Scene);
        game.RunUntil(() => Scene.IsLoaded(nameof(SceneName.DebugPvpTop)) && Find("Start").Get<CommonButton>()!.IsEnable, 2000);
        var classes = Find("Choices/Opponent/DropDown").Get<DropDown>()!;
        Assert.Equal("同じクラスの対戦相手", classes.Options[classes.Choice]);
        Assert.Equal("StagePvp 0001", Find("Choices/Wave/DropDown").Get<DropDown>()!.Options[0]);
        // Choices are positions, so the label is looked up among the options, whose order may then
        // change freely.
        classes.Choice = classes.Options.ToList().IndexOf(opponent);
        var maps = Find("Choices/Stage/DropDown").Get<DropDown>()!;
        maps.Choice = maps.Options.ToList().IndexOf($"ステージ{map}");
        Scene.Find<DebugPvpTop>()!.BattleStart();
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsFadeIn: true }, 3000);
        var match = Scene.Find<PvpManager>()!.PvpBattleData;
        Assert.Equal((expected, BgmDefine.PvpBattle01, map), (match.MatchPlayerData.PvpClass, match.PvpStageNameData.Bgm, match.PvpStageNameData.StageIdList[0]));
        Assert.Equal(Describe(DataStore.StageName.LoadPvpMaster().Find(row => row.StageIdList.Contains(map))!), Describe(match.PvpStageNameData));
        LoggedErrors.AssertNone();
    }

    /// <summary>
    /// Leaves out the tune and the list of maps, since the match is held to PvpBattle01 and the
    /// chosen map and not to the master row for these.
    /// </summary>
    static (int, int, int, string, Attribute) Describe(PvpStageNameData stage) =>
        (stage.WorldId, stage.WaveId, stage.PictureNumber, stage.BackGroundName, stage.EnemyAttribute);

    static SceneObject Find(string path) => Scene.Find<DebugPvpTop>()!.Object.Find(path)!;
}
