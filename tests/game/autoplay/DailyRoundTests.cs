namespace Tessaron.Tests;

using Tessaron.AllianceBoost;
using Tessaron.Autoplay;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

[Collection("game")]
public sealed class DailyRoundTests : IDisposable
{
    const int Compost = 9, Rank = 12;

    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_raises_a_hero_to_level_10_can_pay_for_fruit_the_same_evening()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.User.SetUserRank(Rank);
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId, Level = 9 });
        ItemPatternBehaviourManager.I.AddItemToUser([new(ItemType.Money, 0, 50_000), new(ItemType.Material, Compost, 50)]);
        game.EnterMenu();
        using var steps = new DailyRound().RipenFruit().GetEnumerator();
        game.RunUntil(() => !steps.MoveNext(), 20_000);
        Assert.Equal((12, 0), (DataStore.Character.GetCharacter(Define.CharacterStartId)!.Level, Log.ErrorCount));
        Assert.InRange(DataStore.Mission.GetJudgeData(MissionJudge.OnceAllianceBoostCount), 2, 3);
        Assert.InRange(AllianceBoard.StockAp, 0, 3);
        Assert.True(Scene.IsLoaded("MainMenu"));
    }
}
