/*
 * Checks what can be asked of the world and of single colliders: rays, overlapping circles,
 * nearest points, containment, touch and bounds. Most tests ask without running a step, so the
 * answers must come from the present shapes and places. The ray and circle queries write into one
 * list, and a later query replaces what an earlier one left there.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

public class PhysicsQueryTests
{
    const float Cell = TestStage.Cell;
    /// <summary>
    /// As a mask, -1 has every bit set and so takes in all layers.
    /// </summary>
    const int Everything = -1;

    readonly List<RayHit> hits = [];

    [Fact]
    public void A_ray_meets_all_colliders_nearest_first_and_the_ground_where_it_comes_in()
    {
        var stage = new TestStage("....##", "....##", "######");
        var circle = stage.AddCircle(new(1, 1), 0.2f);
        var box = stage.AddBox(new(2, 1), 0.2f, 0.2f, TestStage.Shot, BodyKind.Kinematic);
        box.IsTrigger = true;
        box.Placement = Affine.From(default, 45, new(-1, 1));
        // The direction has a length of 3, yet the distances are in world units: the circle starts
        // at 0.8, which is 0.7 from the origin of the ray. The box, turned by 45 degrees, shows
        // its corner, half a diagonal before its centre at 2.
        stage.World.Raycast(new(0.1f, 1), new(3, 0), float.PositiveInfinity, Everything, hits);
        Assert.Equal([circle, box, stage.Solid], hits.Select(hit => hit.Collider));
        Assert.Equal([0.7f, 1.9f - 0.1f * MathF.Sqrt(2), 4 * Cell - 0.1f], hits.Select(hit => hit.Distance), (a, b) => MathF.Abs(a - b) < 1e-5f);
        Assert.Equal(-Vector2.UnitX, hits[2].Normal);

        // Moves of the same step are seen at once, and the length counts.
        circle.Body!.Position = new(1, 2);
        // A length of 2 ends the ray at 2.1, behind the box but before the wall at 2.56.
        stage.World.Raycast(new(0.1f, 1), new(3, 0), 2, Everything, hits);
        Assert.Equal([box], hits.Select(hit => hit.Collider));
    }

    [Theory]
    [InlineData(0.5f, 0.3f, 1)]
    [InlineData(0.5f, Cell, 1)]
    [InlineData(0.5f, Cell + 0.00005f, 1)]
    [InlineData(0.5f, Cell + 0.001f, 0)]
    public void A_ray_that_starts_in_the_ground_or_on_it_says_so(float x, float y, int expected)
    {
        // The floor's top is at 0.64 and the underside of the ceiling at 1.92, so the ceiling is
        // the one hit that each case shares. A start inside the floor, or within a tiny tolerance
        // above it, adds a hit of distance 0 whose normal points against the ray.
        var stage = new TestStage("###", "...", "...", "###");
        stage.World.Raycast(new(x, y), Vector2.UnitY, 10, Everything, hits);
        Assert.Equal(expected + 1, hits.Count);
        if (expected > 0)
            Assert.Equal(new(stage.Solid, new(x, y), -Vector2.UnitY, 0), hits[0]);
        Assert.Equal(3 * Cell, hits[^1].Point.Y, 5);
        Assert.Equal(-Vector2.UnitY, hits[^1].Normal);
    }

    [Fact]
    public void The_nearest_point_of_the_ground_lies_on_its_outline_and_that_of_others_may_lie_inside()
    {
        var stage = new TestStage("......", "..##..", "######", "######");
        Assert.Equal(new(0.3f, 2 * Cell), stage.Solid.ClosestPoint(new(0.3f, 2 * Cell - 0.2f)));
        Assert.Equal(new(0.3f, 2 * Cell), stage.Solid.ClosestPoint(new(0.3f, 1.5f)));
        Assert.Equal(new(2 * Cell, 2.5f * Cell), stage.Solid.ClosestPoint(new(2 * Cell - 0.1f, 2.5f * Cell)));
        // The lower corner at (3.84, 1.28) wins over the higher one of the bump at (2.56, 1.92):
        // their squared distances are about 3630 and 3701.
        Assert.Equal(new(6 * Cell, 2 * Cell), stage.Solid.ClosestPoint(new(50, 40)));

        var polygon = stage.Add(new(5, 5));
        // The fourth corner cuts a notch into the top. The local point (1, 1) lies in that notch
        // and so outside, though inside the bounds, while (1, 0.2) lies within and is its own
        // nearest point.
        polygon.SetPolygon([new(0, 0), new(2, 0), new(2, 2), new(1, 0.5f), new(0, 2)]);
        Assert.Equal(new(6, 5.2f), polygon.ClosestPoint(new(6, 5.2f)));
        Assert.Equal(new(5, 6), polygon.ClosestPoint(new(4, 6)));
        Assert.False(polygon.Contains(new(6, 6)));
        Assert.Equal(new(new(5, 5), new(7, 7)), polygon.Bounds);
    }

    [Fact]
    public void A_polygon_may_be_mirrored_and_bent_into_any_shape()
    {
        var stage = new TestStage();
        var polygon = stage.Add(default);
        polygon.Placement = Affine.From(default, 0, new(-1, 1));
        polygon.SetPolygon([new(0, 0), new(2, 0), new(2, 2), new(0, 2)]);
        Assert.True(polygon.Contains(new(-1, 1.5f)));
        // The placement still mirrors the new corners. The point (-1, 1.5) now lies in the hollow,
        // while (-0.1, 1.5) is just inside, as the slanting edge is at -0.167 at that height.
        polygon.SetPolygon([new(0, 0), new(2, 0), new(0.5f, 0.5f), new(0, 2)]);
        Assert.False(polygon.Contains(new(-1, 1.5f)));
        Assert.True(polygon.Contains(new(-0.1f, 1.5f)));
        Assert.True(polygon.Contains(new(-1.5f, 0.1f)));
    }

    [Fact]
    public void A_circle_finds_what_it_overlaps_with_the_surface_it_is_deepest_in()
    {
        var stage = new TestStage("....#", "....#", "#####");
        stage.AddCircle(new(1, 3), 0.2f);
        // The circle is 0.2 deep in the wall and 0.1 deep in the floor, so the ground gives one
        // hit with the wall's normal.
        stage.World.OverlapCircle(new(4 * Cell - 0.1f, Cell + 0.2f), 0.3f, TestStage.GroundMask, hits);
        Assert.Equal([(stage.Solid, -Vector2.UnitX)], hits.Select(hit => ((GroundCollider)hit.Collider, hit.Normal)));
        stage.World.OverlapCircle(new(1, 1.2f), 0.3f, TestStage.GroundMask, hits);
        Assert.Empty(hits);
    }

    [Fact]
    public void Water_tells_who_is_in_it_whatever_the_layers()
    {
        var stage = new TestStage("####");
        stage.Solid.Layer = 20;
        stage.Solid.IsTrigger = true;
        // The box starts 0.05 above the surface and is then lowered to 0.05 below it. Layer 20 was
        // never set to meet the unit's.
        var unit = stage.AddBox(new(1, Cell + 0.2f), 0.2f, 0.3f);
        Assert.False(unit.Touches(stage.Solid));
        unit.Body!.Position -= new Vector2(0, 0.1f);
        Assert.True(unit.Touches(stage.Solid));
        Assert.True(stage.Solid.Touches(unit));
    }

    [Fact]
    public void Ground_without_tiles_has_empty_bounds()
    {
        var stage = new TestStage();
        Assert.Equal(default, stage.Solid.Bounds);
        Assert.False(stage.Solid.HasShape);
        Assert.Equal(new(3, 4), stage.Solid.ClosestPoint(new(3, 4)));
        // The circle covers the origin, where the default bounds lie, so it would be touched if
        // empty bounds counted as a place.
        stage.AddCircle(default, 1);
        stage.Run();
        Assert.Empty(stage.World.Events);
    }
}
