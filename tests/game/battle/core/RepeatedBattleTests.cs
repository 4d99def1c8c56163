namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>Replays and reports of players rest on this: equal input leads to equal battles, to the last bit.</summary>
[Collection("game")]
public sealed class RepeatedBattleTests
{
    static readonly Key[] keys = [Key.Left, Key.Right, Key.Right, Key.Up, Key.Down];

    [Fact]
    public void Equal_input_leads_to_equal_battles()
    {
        // Chance begins with the time, and a first battle begins some frames later: it reads what the next ones find.
        new PlayedBattle().Dispose();
        Assert.Equal(Play(), Play());
    }

    static List<string> Play()
    {
        using var battle = new PlayedBattle();
        var told = new List<string>();
        var hands = new RandomGenerator(3);
        battle.TouchOrb();
        for (int floor = 0; floor < 2; floor++)
        {
            for (int move = 0; move < 60; move++)
            {
                battle.Press(keys[hands.Range(0, keys.Length)], isDown: hands.Range(0, 2) == 0);
                while (battle.IsChoosing)
                    PressEnter(battle);
                battle.Run(hands.Range(3, 20));
                told.Add(Describe(battle));
            }
            battle.Leave();
        }
        return told;
    }

    /// <summary>Takes the weapon that has the focus.</summary>
    static void PressEnter(PlayedBattle battle)
    {
        battle.Press(Key.Enter, isDown: true);
        battle.Run();
        battle.Press(Key.Enter, isDown: false);
        battle.Run(20);
    }

    static string Describe(PlayedBattle battle)
    {
        var hero = battle.Hero;
        var weapons = hero.PlayerWeaponManager.PlayerWeaponInformationList.Select(entry => entry.Weapon!.Position);
        var enemies = battle.Manager.enemyManager.EnemyList.Select(enemy => (enemy.Position, enemy.HitPoint, enemy.Random.State));
        return $"{hero.Position:R} {hero.Velocity:R} {hero.Random.State} {battle.Manager.gimmickManager.Random.State} {string.Join(' ', weapons)} {string.Join(' ', enemies)}";
    }
}
