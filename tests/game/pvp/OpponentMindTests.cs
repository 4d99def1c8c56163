namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Input;

/// <summary>What the opponent does with the stick, by what is around it.</summary>
[Collection("game")]
public sealed class OpponentMindTests : IDisposable
{
    const int Foe = 6301, FlatMap = 31;
    const float Floor = 1.28f;

    /// <summary>Where it stands, who or what is how far to its right, and where the stick goes.</summary>
    static readonly (float Place, string Around, string Stick)[] situations =
    [
        (0, "", "0 0"),
        // Enemies of its own side are no danger, and none of its business.
        (0, "MatchPlayer 1", "0 0"),
        // It runs from whoever comes too close, lets its weapons fight whom it has noticed, and goes to all others.
        (0, "Player 1", "-1 0"),
        (0, "None -1", "1 0"),
        (0, "Player 2", "0 0"),
        (-6, "Player 13", "1 0"),
        // Between two it jumps.
        (0, "Player 1, None -1", "0 1"),
        // In a corner it turns round and leaps.
        (8.8f, "Player -1", "-1 1"),
        (-8.2f, "None 1", "1 1"),
        // A bud is nearer than a foe, or the only thing to do while the weapons reach that one.
        (-6, "bud -2, Player 13", "-1 0"),
        (0, "Player 4, bud -6", "-1 0"),
        // The other hero's spikes lie in its way; its own don't count.
        (0, "spike 0.5", "-1 1"),
        (0, "own spike 0.5", "0 0"),
    ];

    readonly PracticeDuel duel = new(FlatMap);

    public void Dispose() => duel.Dispose();

    [Fact]
    public void It_flees_waits_and_searches()
    {
        duel.Calm();
        Assert.All(situations, situation => Assert.Equal(situation.Stick, Decide(situation.Place, situation.Around)));
    }

    [Fact]
    public void It_rests_only_for_a_moment()
    {
        duel.Calm();
        duel.Face();
        var mind = Template.Find("duel/Opponent").Create().Get<AutoPlayerController>()!;
        mind.Initialize(duel.Rival, duel.Manager.enemyManager, duel.Manager.itemManager, duel.Manager.routePointManager);
        var place = duel.Rival.Position;
        int steps = 0;
        while (Vector2.Distance(duel.Rival.Position, place) < 0.5f && steps < 500)
        {
            duel.Run();
            steps++;
        }
        Assert.InRange(steps, 100, 300);
    }

    string Decide(float place, string around)
    {
        duel.Face();
        duel.Hero.SetStartPoint(new(0, 6));
        duel.Rival.SetStartPoint(new(place, Floor));
        foreach (string thing in around.Split(", ", StringSplitOptions.RemoveEmptyEntries))
            Put(thing[..thing.LastIndexOf(' ')], new(place + float.Parse(thing[(thing.LastIndexOf(' ') + 1)..]), Floor));
        var mind = Template.Find("duel/Opponent").Create().Get<AutoPlayerController>()!;
        mind.Initialize(duel.Rival, duel.Manager.enemyManager, duel.Manager.itemManager, duel.Manager.routePointManager);
        duel.Run(2);
        var stick = mind.GetControllVector();
        duel.Rival.MoveVector.SetReference(static () => Vector2.Zero);
        mind.Object.Destroy();
        duel.Manager.enemyManager.AllEnforceDelete();
        foreach (var item in duel.Manager.itemManager.ItemObjectList.ToArray())
            item.Destroy();
        return $"{stick.X} {stick.Y}";
    }

    void Put(string what, Vector2 place)
    {
        if (Enum.TryParse<MemberType>(what, out var side))
            duel.Manager.enemyManager.GenerateEnemy(Foe, side).Position = place;
        else if (what == "bud")
        {
            var bud = duel.Manager.itemManager.GeneratePvpWeaponOrb();
            bud.Position = place;
            bud.SetData(MemberType.MatchPlayer, WatchPlayerType.MainPlayer, null);
        }
        else
            Tessaron.Battle.BattleUtility.I.BattleUnit.GetBattleUnit<CaltropObject>(what == "spike" ? duel.Hero : duel.Rival, AttackerType.PlayerAndEnemy)!
                .SetStatus(1, 9, place, Vector2.Zero);
    }
}
