/*
 * Shoots arrows through a ShotField and checks how they wait, pierce, turn to other enemies,
 * bounce and pass platforms. Learn puts skills into the AbilityManager that Shoot hands to the
 * arrow, so a test learns first and shoots afterwards. Arrows start with an attack of 100, which
 * lets the recorded damage be read as a percentage.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Skill;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Gallery;

[Collection("game")]
public sealed class WeaponShotTests : IDisposable
{
    static readonly SkillType[] skills = [SkillType.EnemyIgnore, SkillType.WallReflection, SkillType.ContinuousAttack];

    /// <summary>
    /// Supplies a skill table with one row for each type in skills. In the raw string the doubled
    /// braces hold the value and the single ones stay as JSON.
    /// </summary>
    readonly ShotField room = new(("SkillType.json", $"[{string.Join(',', skills.Select(type => $$"""{"a":{{(int)type}}}"""))}]"));
    readonly AbilityManager abilities = new();

    public WeaponShotTests() => abilities.Initialize(new(), MagicSkillTarget.Own, new());

    public void Dispose() => room.Dispose();

    void Learn(SkillType type, int count) => abilities.SkillManager!.AddSkillContent(type, new(new MagicSkillData(new WeaponSkillData { Value = count })));

    ArrowObject Shoot(Vector2 from, Vector2 velocity, float wait = 0, bool isWallIgnore = false, bool isEnemyIgnore = false)
    {
        var arrow = room.Take<ArrowObject>();
        arrow.SetStatus(100, Attribute.Fire, 4, isWallIgnore, isEnemyIgnore, abilities, from, velocity, wait);
        return arrow;
    }

    static string Damages(TargetDummy target) => string.Join('+', target.Hits.Select(hit => MathF.Round(hit.Damage, 2)));

    [Fact]
    public void Waits_unseen_and_harmless_and_flies_from_the_next_step_on()
    {
        var target = room.Add(new(3, 3));
        var arrow = Shoot(new(3, 3), new(5, 0), wait: 0.1f, isEnemyIgnore: true);
        // A wait of 0.1 seconds is five steps. After four the arrow is hidden and harmless
        // although it sits on the target, the fifth shows it in place, and the sixth moves it by 5
        // * 0.02 = 0.1 and hits.
        room.Run(4);
        Assert.False(arrow.SpriteRenderer.Enabled || arrow.Collider2D.Enabled || target.Hits.Count > 0);
        room.Run();
        Assert.True(arrow.SpriteRenderer.Enabled && arrow.Position.X == 3);
        room.Run();
        Assert.Equal((3.1f, 1), (arrow.Position.X, target.Hits.Count));
    }

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(1, false, 2)]
    [InlineData(0, true, 3)]
    public void Pierces_as_many_enemies_as_its_skills_say(int count, bool isEnemyIgnore, int hit)
    {
        // A count of n lets the arrow through n enemies, so it hits n + 1; isEnemyIgnore lets it
        // through all three without any count.
        Learn(SkillType.EnemyIgnore, count);
        for (int i = 0; i < 3; i++)
            room.Add(new(3 + i, 3));
        Shoot(new(2, 3), new(8, 0), isEnemyIgnore: isEnemyIgnore);
        room.Run(30);
        Assert.Equal(hit, room.Targets.Count(target => target.Hits.Count == 1));
    }

    [Fact]
    public void Turns_to_the_next_enemy_and_loses_strength_but_no_piercing()
    {
        Learn(SkillType.ContinuousAttack, 1);
        var (first, above, far) = (room.Add(new(4, 2)), room.Add(new(4, 4)), room.Add(new(4, 5.5f)));
        Shoot(new(2.5f, 2), new(8, 0));
        room.Run(40);
        // One turn is allowed: the first enemy takes 100, the next 70, and the third nothing,
        // which leaves the text empty after the last comma.
        Assert.Equal("100, 70, ", $"{Damages(first)}, {Damages(above)}, {Damages(far)}");
    }

    [Fact]
    public void Bounces_off_walls_at_half_its_strength()
    {
        Learn(SkillType.WallReflection, 1);
        // The target lies on the way back up. From height 2 to a floor at 0.64 are 1.36 units and
        // from there to 2.6 another 1.96, so at 45 degrees the arrow arrives at x = 2.2 + 3.32,
        // about 5.5.
        var target = room.Add(new(5.5f, 2.6f));
        // Down to the floor and up again.
        var arrow = Shoot(new(2.2f, 2), new(6, -6));
        room.Run(40);
        Assert.Equal(50, Assert.Single(target.Hits).Damage);
        Assert.False(arrow.IsRunning);
    }

    [Theory]
    [InlineData(5, false, true)]
    [InlineData(-5, false, false)]
    [InlineData(-5, true, true)]
    public void Platforms_let_pass_what_comes_from_below(float speed, bool isWallIgnore, bool passes)
    {
        // Ten steps at speed 5 are one unit, from 3.8 up to 4.8 or from 5 down to 4, so the arrow
        // meets the platform in between either way.
        var arrow = Shoot(new(8, speed > 0 ? 3.8f : 5), new(0, speed), isWallIgnore: isWallIgnore);
        room.Run(10);
        Assert.Equal(passes, arrow.IsRunning);
    }
}
