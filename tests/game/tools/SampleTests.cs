/*
 * Presses the buttons of the sample pages in a started game and checks the texts, pictures and
 * mission rows that follow. Each test gets its own instance, and so its own StartedGame, which is
 * up before the constructor takes the tables and is ended by Dispose. Open loads a scene and hands
 * back its page once it has settled. Press then calls a button's callback directly and runs the
 * game on, so that the page has reacted before the next check.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Sample;

/// <summary>The pages on which services are tried by hand.</summary>
[Collection("game")]
public sealed class SampleTests : IDisposable
{
    readonly StartedGame game = new();

    public SampleTests() => Assert.True(FreshTables.Take());

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_is_kept_for_the_next_scene_is_kept_once()
    {
        var page = Open<SampleManager>("Sample");
        Press(page.saveButton);
        string saved = page.saveText.Text;
        Press(page.saveButton);
        Assert.Equal("既に保存されています。", page.saveText.Text);
        Press(page.deleteButton);
        // The part after " : " is what was kept, so deleting must name the same value that saving
        // did. The second press of each button is refused and not counted, which leaves both
        // counts at 1.
        Assert.Equal(saved.Split(" : ")[1], page.saveText.Text.Split(" : ")[1]);
        Press(page.deleteButton);
        Assert.Equal(("データが保存されていません。", 1, 1), (page.saveText.Text, page.SaveCount, page.DeleteCount));
    }

    [Fact]
    public void A_picture_is_seen_only_between_its_loading_and_its_release()
    {
        var page = Open<SampleManager>("Sample");
        Press(page.iconSetButton);
        Assert.Contains("ロードされていません", page.iconLoadText.Text);
        Press(page.iconLoadButton);
        game.RunUntil(() => page.iconLoadText.Text.EndsWith("をロードしました。", StringComparison.Ordinal));
        Press(page.iconSetButton);
        Assert.True(page.iconImage.Enabled);
        Press(page.iconRemoveButton);
        Press(page.iconSetButton);
        Assert.False(page.iconImage.Enabled);
    }

    [Fact]
    public void Each_seventh_day_begins_the_weekly_missions_anew()
    {
        // From 5, the two presses lead to days 6 and 7, and 7 is the one that resets.
        DataStore.Login.SetLoginCount(5);
        var page = Open<Sample3Manager>("Sample3");
        Press(page.dailyButton);
        Assert.False(DataStore.Login.GetResetWeekly());
        Press(page.dailyButton);
        Assert.True(DataStore.Login.GetResetWeekly());
        Assert.Equal("ログイン 7日目 <color=red>週間フラグをリセットしました。</color>", page.dailyText.Text);
        game.RunUntil(() => page.content.Children.Count > 0);
        page.toggles[3].IsOn = true;
        int open = DataStore.Mission.LoadMaster().Count(mission => mission is { Type: MissionType.Weekly, ReleaseId: 0 });
        Assert.Equal(open, page.content.Children.Count);
    }

    [Fact]
    public void After_the_tenth_floor_comes_the_first()
    {
        var page = Open<Sample4Manager>("Sample4");
        for (int floor = 2; floor <= 11; floor++)
        {
            // Floor 10 gives (10 - 1) % 10 + 1 = 10, and floor 11 gives 1 again.
            string name = $"ワールドID:1 ステージID:{(floor - 1) % 10 + 1}";
            game.RunUntil(() => !StartedGame.IsCovered);
            Press(page.commonButton);
            game.RunUntil(() => page.stageId.Text == name);
        }
        LoggedErrors.AssertNone();
    }

    T Open<T>(string scene) where T : Component
    {
        var load = Scene.Load(scene);
        game.RunUntil(() => load.IsCompleted);
        game.Run(5);
        return Scene.Find<T>()!;
    }

    void Press(Button button)
    {
        button.Clicked!();
        game.Run();
    }
}
