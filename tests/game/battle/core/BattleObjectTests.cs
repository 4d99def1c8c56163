/*
 * Checks how a battle object joins time requests from several sources into one speed, one stop
 * flag and one shade of gray. Each request is kept under a source key in a SlotTable, whose order
 * is tested as well. Thing stands for a battle object and records the gray it is given.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class BattleObjectTests : IDisposable
{
    readonly RunningGame game = new();
    readonly Thing thing = new SceneObject("Thing").Add<Thing>();

    public void Dispose() => game.Dispose();

    static TimeScaleData Request(float scale, bool isStop = false, float gray = 0) => new(isStop, new(() => scale), gray);

    [Fact]
    public void Requests_multiply_and_the_grayest_shows()
    {
        thing.AddTimeScale("slow", Request(0.5f, gray: 0.3f));
        thing.AddTimeScale("fast", Request(3));
        thing.AddTimeScale("fast", Request(2));
        // The second "fast" replaces the first, so the speed is 0.5 * 2 and not 0.5 * 3 * 2.
        Assert.Equal((1, false, 0.3f), (thing.LocalTimeScale, thing.IsTimeStop, thing.Gray));
        thing.AddTimeScale("stop", Request(0, isStop: true, gray: 1));
        Assert.Equal((0, true, 1), (thing.LocalTimeScale, thing.IsTimeStop, thing.Gray));
        thing.RemoveTimeScale("stop");
        thing.RemoveTimeScale("fast");
        Assert.Equal((0.5f, false, 0.3f), (thing.LocalTimeScale, thing.IsTimeStop, thing.Gray));
        thing.ContentClear();
        // After ContentClear has dropped the requests, this works out the values again from none:
        // speed 1, gray 0.
        thing.SetTimeScale();
        Assert.Equal((1, 0), (thing.LocalTimeScale, thing.Gray));
    }

    [Fact]
    public void Who_has_a_time_of_its_own_hears_no_stop_of_any_scale()
    {
        thing.Deaf = true;
        thing.AddTimeScale("slow", Request(0.5f, gray: 0.3f));
        thing.AddTimeScale("stop", Request(0.1f, isStop: true, gray: 1));
        // The stop is passed over as a whole: neither its 0.1 nor its gray of 1 counts, but the
        // plain slow request does.
        Assert.Equal((0.5f, false, 0.3f), (thing.LocalTimeScale, thing.IsTimeStop, thing.Gray));
    }

    [Fact]
    public void Factors_keep_their_order_so_that_replays_agree_to_the_last_bit()
    {
        var table = new SlotTable<int>();
        table["a"] = 1;
        table["b"] = 2;
        table["c"] = 3;
        table.Remove("a");
        table.Remove("b");
        table["d"] = 4;
        table["c"] = 5;
        table["e"] = 6;
        table["f"] = 7;
        string order = "";
        foreach (var (source, value) in table)
            order += $"{source}{value} ";
        // Freed slots are filled again, the last freed first: d takes the place of b, then e that
        // of a. Setting c again keeps its place, and f goes to the end. Rounding of a float
        // product depends on this order.
        Assert.Equal("e6 d4 c5 f7 ", order);
    }

    sealed class Thing : BaseBattleObject
    {
        public bool Deaf;
        /// <summary>
        /// No request uses -1, so a missing call of SetGrayScale shows up.
        /// </summary>
        public float Gray = -1;

        public override bool IsAntiTimeStop => Deaf;
        public override void SetGrayScale(float grayScale) => Gray = grayScale;
    }
}
