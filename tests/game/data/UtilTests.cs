/*
 * Checks the small helpers that other code leans on: lists used as piles, shuffling, text for
 * JSON, time conversion and the geometry of colliders. The tests are independent of each other and
 * compare results worked out by hand. A RunningGame is kept around them, because the time zone
 * comes from its host and the collider needs a scene object.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class UtilTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_front_of_a_list_is_a_pile()
    {
        List<int> list = [3];
        // Push puts 7 in front, giving 7, 3, and MoveToLast turns that into 3, 7. The number 9
        // isn't there, so false comes back. Taking from the empty list gives 0 and doesn't throw.
        list.Push(7);
        Assert.True(list.MoveToLast(7));
        Assert.False(list.MoveToLast(9));
        Assert.Equal((7, 3, 0, 0), (list.PopLast(), list.Pop(), list.Pop(), list.PopLast()));
    }

    [Fact]
    public void Equal_seeds_shuffle_alike()
    {
        // No seed is set here, yet two entries are expected to come back swapped.
        Assert.Equal([2, 1], new List<int> { 1, 2 }.Shuffle());
        Assert.Equal(Shuffled(5), Shuffled(5));
        Assert.Equal(Enumerable.Range(0, 30), Shuffled(5).Order());

        static List<int> Shuffled(int seed)
        {
            // The generator is global, so it is seeded right before the shuffle. Numbers drawn in
            // between would change the order.
            RandomGenerator.Global.Seed(seed);
            return Enumerable.Range(0, 30).ToList().Shuffle();
        }
    }

    [Fact]
    public void Texts_of_players_fit_into_json()
    {
        // A line break becomes one bar, whether it is written with a carriage return or without.
        // The backslash is doubled and the quote gets one in front.
        Assert.Equal(@"a|b|c\\n\""d", "a\r\nb\nc\\n\"d".ConvertJsonString("|"));
        Assert.Equal(["abcd", "efgh", "ij"], "abcdefghij".SubstringAtCount(4));
    }

    [Fact]
    public void Local_time_comes_from_unix_seconds_and_goes_back()
    {
        var time = UtilTime.ToDateTime(1_700_000_000);
        Assert.Equal(1_700_000_000, UtilTime.ToUnixTime(time));
        // The fraction of 0.9 seconds is cut off, not rounded up.
        Assert.Equal(1_700_000_000, UtilTime.ToUnixTime(DateTime.UnixEpoch.AddSeconds(1_700_000_000.9)));
        Assert.Equal("2023/11/14 22:13:20", UtilTime.ViewFormat(DateTime.UnixEpoch.AddSeconds(1_700_000_000)));
    }

    /// <summary>In some countries clocks go forward at midnight.</summary>
    [Fact]
    public void A_day_without_midnight_has_a_beginning()
    {
        ((HeadlessHost)GameLoop.Host).TimeZone = TimeZoneInfo.FindSystemTimeZoneById("America/Santiago");
        // At midnight the clocks there jump from UTC-4 to UTC-3, so the day begins at 01:00 local
        // time, which is 04:00 UTC.
        Assert.Equal(DateTimeOffset.Parse("2027-09-05T04:00Z").ToUnixTimeSeconds(), UtilTime.ToUnixTime(new(2027, 9, 5)));
    }

    [Fact]
    public void The_middle_of_a_turned_polygon_turns_with_it()
    {
        var collider = new SceneObject().Add<PolygonCollider>();
        Assert.Equal(Vector2.Zero, collider.CenterPosition());
        collider.Points = [new(0, 0), new(2, 0), new(2, 2), new(0, 2)];
        collider.Offset = new(1, 0);
        (collider.Object.Position, collider.Object.Rotation, collider.Object.LocalScale) = (new(10, 0), 90, new(2, 1));
        // The middle of the points is (1, 1). The offset makes it (2, 1), the scale (4, 1), the
        // quarter turn (-1, 4) and the position (9, 4). The turn brings rounding, hence IsNear.
        Assert.True(collider.CenterPosition().IsNear(new(9, 4)));
        // The rectangle has the object's position and the scaled size of 4 by 2. The turn doesn't
        // swap its sides.
        Assert.Equal(new Rect(10, 0, 4, 2), collider.GetRect());
        Assert.Same(collider.Object, collider.MainObject());
    }
}
