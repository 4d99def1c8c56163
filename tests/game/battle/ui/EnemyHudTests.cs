/*
 * Checks what the battle display tells about enemies: the count of groups, the boss gauge, the
 * tags at the screen's edge, the target mark, and the fading of panels and buttons that cover
 * something. The battle is started with small enemy tables of its own, whose ids the tests use
 * throughout. Make puts a display template on the canvas, while Boss and Foes supply enemies that
 * can be placed and wounded at will. The displays follow over time, so a test changes the scene,
 * runs frames and only then looks.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class EnemyHudTests : IDisposable
{
    /// <summary>Boss 1 leaves two of boss 2 and a common enemy when he dies, boss 2 nobody, boss 4 another of his kind.</summary>
    readonly StartedBattle battle = new(
        ("EnemyStatus.json", JsonRecord.Write(new List<EnemyData>
        {
            new() { Id = 1, IsBoss = true, Hp = 100, ActionId = 1 }, new() { Id = 2, IsBoss = true, Hp = 50, ActionId = 2 }, new() { Id = 3, Hp = 10 },
            new() { Id = 4, IsBoss = true, Hp = 20, ActionId = 4 },
        })),
        ("EnemyAction.json", JsonRecord.Write(new List<Data.EnemyActionData> { new() { Id = 1, LastAction = new() { AttackPattern = 1 } }, new() { Id = 2 }, new() { Id = 4, LastAction = new() { AttackPattern = 4 } } })),
        ("EnemyAttack.json", JsonRecord.Write(new List<Data.EnemyAttackData>
        {
            new() { Id = 1, AttackType = EnemyAttackPattern.Increase, CommonItems = [1, 0, 0, 2, 2, 2, 3, 1, 1] },
            new() { Id = 4, AttackType = EnemyAttackPattern.Increase, CommonItems = [0, 0, 4, 1, 1] },
        })));

    public void Dispose() => battle.Dispose();

    SceneObject Make(string template) => Template.Find("battle/hud/" + template).Create(battle.Game.Canvas.Root);

    /// <summary>
    /// The id must be one of the enemy table above; the group is what the counter and the gauge
    /// tell enemies apart by.
    /// </summary>
    Boss Place(int id, int group) => Boss.Make(battle.Hub.GetEnemyData(id)!, group);

    [Fact]
    public void Groups_are_counted_and_the_number_hops_when_one_is_gone()
    {
        var count = Make("FoeCount").Get<EnemyCount>()!;
        var number = count.Object.Find("Number")!;
        // Three enemies in two groups. Losing one of group 2 leaves the count at 2 and the number
        // still; only when the other one goes does it fall to 1 and hop.
        List<EnemyObject> enemies = [Place(3, 1), Place(3, 2), Place(3, 2)];
        count.EnemyList = enemies;
        count.CountUpdate(isJumping: false);
        battle.Run(5);
        Assert.Equal((2, 0), (count.Count, number.LocalPosition.Y));
        enemies.RemoveAt(2);
        count.CountUpdate(isJumping: true);
        battle.Run(5);
        Assert.Equal((2, 0), (count.Count, number.LocalPosition.Y));
        enemies.RemoveAt(1);
        count.CountUpdate(isJumping: true);
        battle.Run(5);
        // Five frames catch the number in the air, and 20 more bring it back to its place.
        Assert.Equal((1, true), (count.Count, number.LocalPosition.Y > 5));
        battle.Run(20);
        Assert.Equal(0, number.LocalPosition.Y, 0.01f);
    }

    [Fact]
    public void One_bar_holds_all_bosses_also_those_that_are_still_to_come()
    {
        var bar = Make("BossGauge").Get<EnemyBossHitPoint>()!;
        var gauge = bar.Object.Find("Bar/Filling")!.Get<Image>()!;
        var group = bar.Object.Find("Bar")!.Get<CanvasGroup>()!;
        bar.FloorData = new(() => new FloorData(1, 1, 1, 1, false, false));
        bar.Initialize();
        var first = Place(1, 7);
        bar.SettingBossHitPoint(first);
        // A common enemy must not count. With his 10 hit points the gauge would later stand at 110
        // of 210 instead of one half.
        bar.SettingBossHitPoint(Place(3, 8));
        bar.MoveStart();
        battle.Run(80);
        Assert.Equal((1, 1), (gauge.FillAmount, group.Alpha));
        // The full gauge is 200: 100 of boss 1 and 50 for each of the two he will leave. This
        // wound leaves 100 of 200.
        first.Wound(100);
        Assert.Equal(0.5f, ShareOf());
        first.Object.Destroy();
        bar.OnEnemyDeadCallback();
        // The two bear the group of the boss they come from. They are already part of the 200, so
        // handing them over must not raise the total.
        Boss[] children = [Place(2, 7), Place(2, 7)];
        bar.SettingBossHitPoint(children[0]);
        bar.SettingBossHitPoint(children[1]);
        children[0].Wound(30);
        // 20 and 50 hit points remain, which is 70 of 200.
        Assert.Equal(0.35f, ShareOf());
        children[0].Object.Destroy();
        bar.OnEnemyDeadCallback();
        battle.Run(30);
        // One child still lives, so the bar must stay; it fades only after the second death has
        // been reported.
        Assert.Equal(1, group.Alpha);
        children[1].Object.Destroy();
        bar.OnEnemyDeadCallback();
        battle.Run(30);
        Assert.Equal(0, group.Alpha);

        // The gauge is read after one more frame, since it takes up a wound while the battle runs.
        float ShareOf()
        {
            battle.Run();
            return gauge.FillAmount;
        }
    }

    /// <summary>
    /// Boss 4 calls one of his own id, so following the calls to their end would never finish. His
    /// kind is added once: 20 + 20 = 40 hit points, of which 20 remain after the wound.
    /// </summary>
    [Fact]
    public void A_boss_who_calls_his_own_kind_counts_twice_and_not_for_ever()
    {
        var bar = Make("BossGauge").Get<EnemyBossHitPoint>()!;
        bar.FloorData = new(() => new FloorData(1, 1, 1, 1, false, false));
        bar.Initialize();
        var boss = Place(4, 1);
        bar.SettingBossHitPoint(boss);
        bar.MoveStart();
        boss.Wound(20);
        battle.Run(80);
        Assert.Equal(0.5f, bar.Object.Find("Bar/Filling")!.Get<Image>()!.FillAmount);
    }

    [Fact]
    public void Common_floors_show_no_bar()
    {
        var bar = Make("BossGauge").Get<EnemyBossHitPoint>()!;
        bar.Initialize();
        // With no boss handed over, MoveStart has nothing to show and the bar stays invisible.
        bar.SettingBossHitPoint(Place(3, 1));
        bar.MoveStart();
        battle.Run(40);
        Assert.Equal(0, bar.Object.Find("Bar")!.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void A_tag_at_the_edge_points_to_an_enemy_beyond_it()
    {
        var tag = Make("FoeTag").Get<EnemyPositionTag>()!;
        var (icon, arrow) = (tag.Object.Find("Icon")!.Get<Image>()!, tag.Object.Find("Arrow")!);
        var enemy = Template.Find("battle/Enemy").Create().Get<BattleEnemyObject>()!;
        enemy.SetEnemyID(3);
        enemy.Initialize();
        enemy.SetAnimationData(FigureKit.Find("enemy-bilberry"), isOverride: false);
        tag.SetEnemy(enemy);
        tag.SetEnable(true);
        var view = battle.Hub.ScreenRectToWorldPosition;
        Assert.False(IsSeenAt(view.Center));
        // Just past the edge the enemy is not yet far enough out for a tag; 2 units beyond he is.
        Assert.False(IsSeenAt(new(view.Right + 0.2f, view.Center.Y)));
        Assert.True(IsSeenAt(new(view.Right + 2, view.Center.Y)));
        // The tag keeps 0.7 × 75 = 52.5 away from the edge at 568, so it rests at 515.5. The arrow
        // stands 22 to its right, towards the enemy.
        Assert.Equal(568 - 0.7f * 75, tag.Object.LocalPosition.X, 0.1f);
        Assert.InRange(arrow.LocalPosition.X, 21.9f, 22.1f);
        // The camera is still drawn where it was.
        float height = tag.Object.LocalPosition.Y;
        battle.Hub.MainCamera.Position += Vector2.UnitY;
        // No frame is run between moving the camera and this update, so the tag must go by the
        // drawn view and keep its height.
        tag.ObjectUpdate();
        Assert.Equal(height, tag.Object.LocalPosition.Y, 0.1f);
        // So is whoever rolls.
        enemy.Object.Rotation += 90;
        tag.ObjectUpdate();
        Assert.Equal(height, tag.Object.LocalPosition.Y, 0.1f);
        // Its margins may be larger than the window.
        tag.Object.LocalScale = new(20);
        // At 20 times the size the margin would be 1050, more than the 568 there are on each side.
        // The tag then settles in the middle instead of crossing to the other side.
        Assert.True(IsSeenAt(new(view.Right + 2, view.Center.Y)));
        Assert.Equal(0, tag.Object.LocalPosition.X, 0.1f);
        tag.SetEnable(false);
        Assert.False(IsSeenAt(new(view.Right + 2, view.Center.Y)));
        // A tag outlives its enemy and has to switch itself off at the next update.
        enemy.Object.Destroy();
        tag.ObjectUpdate();
        Assert.False(tag.Object.IsActive);

        bool IsSeenAt(Vector2 place)
        {
            // The enemy is put in place and a frame is run before the tag looks, because it goes
            // by what is drawn.
            enemy.Position = place;
            enemy.Object.Place.Jump();
            battle.Run();
            tag.ObjectUpdate();
            return icon.Enabled;
        }
    }

    [Fact]
    public void One_tag_is_enough_for_a_direction_and_none_lies_over_a_foe_in_sight()
    {
        var tags = Make("FoeTags").Get<EnemyPositionTagManager>()!;
        var foes = new SceneObject("Foes").Add<Foes>();
        tags.Initialize(foes, null!);
        var view = battle.Hub.ScreenRectToWorldPosition;
        // The first two stand in nearly the same direction and share the tag of the first. The
        // third lies on the other side and gets his own, and the fourth is in sight and needs
        // none.
        foes.Add(new(view.Right + 2, view.Center.Y));
        foes.Add(new(view.Right + 3, view.Center.Y + 0.1f));
        foes.Add(new(view.X - 2, view.Center.Y));
        var moving = foes.Add(view.Center);
        Assert.Equal([1, 0, 1, 0], SeeTags());
        // Puts the visible foe right under the first tag, which must vanish as long as he stands
        // there.
        moving.Position = TagOf(foes.All[0]).Position;
        Assert.Equal([0, 0, 1, 0], SeeTags());
        moving.Position = view.Center;
        Assert.Equal([1, 0, 1, 0], SeeTags());

        // In the order in which their foes came.
        IEnumerable<float> SeeTags()
        {
            // Twenty frames let the fading finish, so that the alphas are exactly 0 or 1.
            battle.Run(20);
            return foes.All.Select(foe => TagOf(foe).Object.Find("Icon")!.Get<Image>()!).Select(static icon => icon.Enabled ? icon.Color.A : 0);
        }

        // Tags are looked up by their foe and not by position among the children; Single fails
        // unless exactly one tag belongs to him.
        EnemyPositionTag TagOf(EnemyObject foe) => tags.Object.Children.Select(static tag => tag.Get<EnemyPositionTag>()!).Single(tag => tag.EnemyObject == foe);
    }

    [Fact]
    public void Foes_of_one_kind_in_one_place_are_seen_side_by_side()
    {
        var foes = new SceneObject("Foes").Add<Foes>();
        var place = battle.Hub.ScreenRectToWorldPosition.Center;
        for (int i = 0; i < 3; i++)
        {
            foes.Add(place).Object.IsActiveSelf = true;
            foes.All[i].Show();
        }
        battle.Run(60);
        var seen = foes.All.ConvertAll(static foe => foe.SeenFeet.Value.X);
        seen.Sort();
        // Only the drawn feet are moved apart. The real positions, which the rest of the battle
        // goes by, have to stay equal.
        Assert.All(foes.All, foe => Assert.Equal(place, foe.Position));
        Assert.InRange(Math.Min(seen[1] - seen[0], seen[2] - seen[1]), 0.2f, 0.6f);
        foes.All[0].Position += new Vector2(3, 0);
        battle.Run(60);
        // Once he stands alone he is drawn where he really is, so his shift goes back to 0.
        Assert.Equal(0, foes.All[0].footing!.Shift.X, 0.01f);
    }

    [Fact]
    public void Another_tag_points_to_the_gate_while_the_hero_is_awaited_there()
    {
        var tag = Make("GateTag").Get<GatePositionTag>()!;
        var gate = Template.Find("battle/StageGate").Create().Get<StageGate>()!;
        var (icon, view) = (tag.Object.Find("Icon")!.Get<Image>()!, battle.Hub.ScreenRectToWorldPosition);
        bool isAwaited = false;
        // The tag asks through the delegate at each update, and since the local variable is
        // captured, changing it below takes effect without another SetGate.
        tag.SetGate(gate, () => isAwaited);
        tag.SetEnable(true);
        Assert.False(IsSeenAt(new(view.Center.X, view.Top + 1)));
        isAwaited = true;
        Assert.True(IsSeenAt(new(view.Center.X, view.Top + 1)));
        // Straight above the view the tag sits in the middle of the upper edge, 75 below 320.
        Assert.Equal((0, 320 - 75), (tag.Object.LocalPosition.X, tag.Object.LocalPosition.Y));
        Assert.False(IsSeenAt(view.Center));

        bool IsSeenAt(Vector2 place)
        {
            gate.Position = place;
            tag.ObjectUpdate();
            return icon.Enabled;
        }
    }

    [Fact]
    public void What_covers_a_foe_goes_pale_until_it_has_gone()
    {
        var bar = Make("Floors");
        var group = bar.Get<CanvasGroup>()!;
        var foe = new SceneObject("Foe") { Layer = Physics.Layers.Find(Layer.Enemy) }.Add<BoxCollider>();
        var view = battle.Hub.ScreenRectToWorldPosition;
        Assert.Equal(1, AlphaAt(view.Center));
        // The foe is placed in the world at the point that lies under the panel's centre on the
        // screen, which makes it pale. The call after it checks that the panel recovers.
        Assert.InRange(AlphaAt(battle.Hub.MainCamera.ToWorld(bar.Get<CanvasRect>()!.OnScreen.Center)), 0.2f, 0.4f);
        Assert.Equal(1, AlphaAt(view.Center));

        float AlphaAt(Vector2 place)
        {
            foe.Object.Position = place;
            battle.Run(40);
            return group.Alpha;
        }
    }

    /// <summary>Ground that reaches up over the whole button hides no way.</summary>
    [Theory]
    [InlineData(Layer.Platform, 0.05f, true)]
    [InlineData(Layer.Ground, 5, false)]
    [InlineData(Layer.Gimmick, 0.3f, true)]
    public void Buttons_go_pale_over_ledges_and_hazards(string layer, float size, bool isPale)
    {
        var button = Template.Find("battle/Knacks").Create(battle.Game.Canvas.Root).Find("First")!;
        button.IsActiveSelf = true;
        var group = button.Get<CanvasGroup>()!;
        battle.Run(40);
        Assert.Equal(1, group.Alpha);
        var thing = new SceneObject("Thing") { Layer = Physics.Layers.Find(layer), Position = battle.Hub.MainCamera.ToWorld(button.Get<CanvasRect>()!.OnScreen.Center) };
        // The ledge is only 0.05 thick and still counts, while the ground, 5 units wide and high,
        // covers the whole button and does not.
        thing.Add<BoxCollider>().Size = new(size);
        battle.Run(40);
        Assert.Equal(isPale, group.Alpha < 0.5f);
    }

    [Fact]
    public void The_mark_jumps_to_whomever_the_longest_weapon_reaches()
    {
        var target = Make("Target").Get<EnemyTargetting>()!;
        var mark = target.Object.Find("Mark")!.Get<Image>()!;
        var unit = new TestUnit(new(3, 1));
        // The delegate yields the unit only from a range of 2 on. The longest reach comes from the
        // field, read anew through its own delegate, so raising it later is enough to make the
        // mark appear.
        target.Initialize((_, range) => range >= 2 ? unit : null, new(), new(() => reach), []);
        battle.Run();
        Assert.False(mark.Enabled);
        reach = 2;
        battle.Run(3);
        // After three frames the mark is still fading in; 20 more bring it to full strength and
        // normal size.
        Assert.Equal((true, true), (mark.Enabled, mark.Color.A is > 0 and < 1));
        battle.Run(20);
        Assert.Equal((1f, 1f), (mark.Color.A, mark.Object.LocalScale.X));
    }

    [Fact]
    public void The_mark_stays_on_one_of_two_that_are_equally_near()
    {
        var target = Make("Target").Get<EnemyTargetting>()!;
        TestUnit left = new(new(-1, 0)), right = new(new(1, 0));
        float place = 0.01f;
        target.Initialize((position, _) => position.X > 0 ? right : left, new(() => new(place, 0)), new(() => 2), []);
        battle.Run(3);
        // From -0.01 the left unit is 0.99 away and the right one 1.01. So small a gain must not
        // move the mark, or it would flicker between them.
        place = -place;
        battle.Run(3);
        Assert.Equal(right.Collider.Object, target.Object.GetBelow<WorldFollower>()!.Target);
    }

    /// <summary>
    /// Starts at 0 for each test, below the range of 2 at which the unit is found.
    /// </summary>
    float reach;

    /// <summary>
    /// An enemy manager that is filled by hand. All keeps the order of arrival, by which the tests
    /// number their foes.
    /// </summary>
    sealed class Foes : EnemyManager
    {
        public List<EnemyObject> All { get; } = [];

        public EnemyObject Add(Vector2 place)
        {
            var enemy = Template.Find("battle/Enemy").Create().Get<BattleEnemyObject>()!;
            enemy.SetEnemyID(3);
            enemy.Initialize();
            enemy.SetAnimationData(FigureKit.Find("enemy-bilberry"), isOverride: false);
            enemy.Position = place;
            // Registers the foe with the manager; All alone would be known only to the tests.
            AddEnemyCallbackMethod(enemy);
            All.Add(enemy);
            return enemy;
        }
    }

    /// <summary>
    /// A bare enemy without template or behaviour: the object is inactive when the component is
    /// added, and Make sets the row, group and hit points itself. Wound only lowers the hit points,
    /// even to 0, so a test has to destroy the object and report the death to the gauge on its own.
    /// </summary>
    sealed class Boss : EnemyObject
    {
        public static Boss Make(EnemyData row, int group)
        {
            var boss = new SceneObject("Boss") { IsActiveSelf = false }.Add<Boss>();
            (boss.EnemyData, boss.Group, boss.HitPoint) = (row, group, (int)row.Hp);
            return boss;
        }

        public void Wound(int damage) => HitPoint -= damage;
    }
}
