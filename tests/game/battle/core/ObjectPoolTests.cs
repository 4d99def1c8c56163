/*
 * Takes objects from an ObjectPool, gives them back and has them made ahead of time, while
 * counting the free and the used ones for each key. Take hands over the template, so a new Spark
 * can be made when none is free; calls without a template can only find what exists. Spark counts
 * how often it was cleared, which shows whether an object was really returned, and how often.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class ObjectPoolTests : IDisposable
{
    readonly RunningGame game = new();
    readonly ObjectPool pool = new SceneObject("Pool").Add<ObjectPool>();
    readonly Spark template = new SceneObject("Spark") { IsActiveSelf = false }.Add<Spark>();
    readonly PoolKey key = EffectType.Hit, other = EffectType.SparkEffect;

    public void Dispose() => game.Dispose();

    Spark Take() => pool.GetObject<Spark>(key, template)!;

    [Fact]
    public void What_came_back_last_goes_out_first_and_comes_back_only_once()
    {
        var (a, b) = (Take(), Take());
        Assert.True(a.IsUse && a.IsRunning && a.Object.Parent == pool.Object);
        pool.ReturnObject(key, a);
        pool.ReturnObject(key, b);
        // The second return of b must be ignored. Otherwise it would lie in the pool twice, be
        // cleared twice and later be handed to two users.
        pool.ReturnObject(key, b);
        Assert.Equal((2, 0, 1, false), (pool.GetPoolCount(key), pool.GetUseCount(key), b.Cleared, b.IsRunning));
        Assert.Same(b, Take());
        Assert.Same(a, pool.GetObject<Spark>(key, isUseAlreadyObject: true));
    }

    [Fact]
    public void The_longest_used_is_taken_over_as_it_is()
    {
        var (a, b) = (Take(), Take());
        // Nothing is free and no template is given, so the only choice left is null or an object
        // still in use.
        Assert.Null(pool.GetObject<Spark>(key, isUseAlreadyObject: false));
        Assert.Same(a, pool.GetObject<Spark>(key, isUseAlreadyObject: true));
        // Being taken over puts a at the end of the row, so b is now the longest used. Neither is
        // cleared on the way, as it never went back.
        Assert.Same(b, pool.GetObject<Spark>(key, isUseAlreadyObject: true));
        Assert.Equal(0, a.Cleared);
    }

    [Fact]
    public void Fills_itself_in_the_order_of_the_requests_and_never_too_much_at_once()
    {
        pool.GenerateRequest(key, template, 4, null);
        // Adds to the request above: 4 + 246 = 250 for this key.
        pool.AddGenerateRequest(key, template, 246, null);
        pool.GenerateRequest(other, template, 40, null);
        pool.GenerateStart(isGameStart: true);
        // Starting again while the filling is under way must not double anything.
        pool.GenerateStart(isGameStart: true);
        string counts = "";
        for (int frame = 0; frame < 6; frame++)
        {
            game.Run();
            counts += $"{pool.GetPoolCount(key)}+{pool.GetPoolCount(other)} ";
        }
        // No frame makes more than 100. The second key waits until the first is served: the third
        // frame makes the last 50 and then all 40 of the other.
        Assert.Equal("100+0 200+0 250+40 250+40 250+40 250+40 ", counts);
        Assert.False(pool.IsGenerateStart || template.Object.Children.Count > 0);
    }

    [Fact]
    public void What_is_made_on_demand_counts_towards_what_was_asked_for()
    {
        int made = 0;
        pool.GenerateRequest(key, template, 2, null, _ => made++);
        Take();
        Take();
        Take();
        // The first two objects use up the request and call its callback; the third goes beyond it
        // and is made without one.
        Assert.Equal((2, 0), (made, pool.GenerateRequestDataList.Count));
    }

    [Fact]
    public void One_that_its_maker_takes_at_once_leaves_none_for_others_who_get_their_own()
    {
        Spark? early = null;
        // The callback runs while Take is still making the object, and takes it away. Take must
        // notice that and make another, so two are in use.
        pool.GenerateRequest(key, template, 1, null, _ => early = pool.GetObject<Spark>(key, isUseAlreadyObject: false));
        Assert.NotSame(early, Take());
        Assert.Equal(2, pool.GetUseCount(key));
    }

    [Fact]
    public void Free_objects_change_their_kind_as_far_as_there_are_any()
    {
        foreach (var spark in new[] { Take(), Take(), Take() })
            pool.ReturnObject(key, spark);
        // KeyChange returns how many it could not move: of 5 wanted 3 were free, which leaves 2,
        // and a key without objects leaves all 5.
        Assert.Equal((2, 5), (pool.KeyChange(key, other, 5), pool.KeyChange(WeaponType.Bow, other, 5)));
        Assert.Equal((0, 3), (pool.GetPoolCount(key), pool.GetPoolCount(other)));
    }

    [Fact]
    public void All_can_be_called_back_even_if_that_ends_others()
    {
        var (a, b, c) = (Take(), Take(), Take());
        // Ending c returns b in the middle of the walk over the used objects. The walk must bear
        // that, and b must still be cleared just once.
        c.Ended = () => pool.ReturnObject(key, b);
        pool.AllUseEnd(spark => spark != a);
        Assert.Equal((true, 1, 1), (a.IsUse, b.Cleared, c.Cleared));
    }

    sealed class Spark : BaseReuseObject
    {
        public int Cleared;
        [Derived] public Action? Ended { get; set; }

        public override void ContentClear()
        {
            Cleared++;
            Ended?.Invoke();
        }
    }
}
