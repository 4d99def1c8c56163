namespace Tessaron.Tests;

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
    [InlineData("God", PvpClass.God)]
    [InlineData("自分自身", PvpClass.Beginner)]
    public void A_practice_begins_against_any_class_and_against_oneself(string opponent, PvpClass expected)
    {
        GalleryMenu.FirstPage = nameof(SceneName.DebugPvpTop);
        _ = Scene.Load(ToolStart.Scene);
        game.RunUntil(() => Scene.IsLoaded(nameof(SceneName.DebugPvpTop)) && Find("Start").Get<CommonButton>()!.IsEnable, 2000);
        var classes = Find("Choices/Opponent/DropDown").Get<DropDown>()!;
        Assert.Equal("同じクラスの対戦相手", classes.Options[classes.Choice]);
        Assert.Equal("StagePvp 0001", Find("Choices/Wave/DropDown").Get<DropDown>()!.Options[0]);
        classes.Choice = classes.Options.ToList().IndexOf(opponent);
        Scene.Find<DebugPvpTop>()!.BattleStart();
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsFadeIn: true }, 3000);
        var match = Scene.Find<PvpManager>()!.PvpBattleData;
        Assert.Equal((expected, BgmDefine.PvpBattle01, 11), (match.MatchPlayerData.PvpClass, match.PvpStageNameData.Bgm, match.PvpStageNameData.StageIdList[0]));
        Assert.Equal(0, Log.ErrorCount);
    }

    static SceneObject Find(string path) => Scene.Find<DebugPvpTop>()!.Object.Find(path)!;
}
