/*
 * Draws the physics world of the current scene as flat fills and lines on top of the picture.
 * OnFrame handles the keys and the sorting layer; Draw gathers the colliders touched in the last
 * step, then paints shapes and ground within view, and contacts last so that they lie over both.
 * The line, the circle's corners and the set of touched colliders are buffers used again and
 * again, so each must be drawn or read before it is refilled.
 */
namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Shows over the running scene what physics sees: shapes (full where they touch something), the outline of the ground, and the
/// points and normals of contacts. Control and O switch it.
/// </summary>
public class PhysicsOverlay : Renderer
{
    const int CircleCorners = 24;

    static readonly Color solid = Color.Parse("FFD044"), trigger = Color.Parse("4FBDF5"), still = Color.Parse("CFC8DA");
    static readonly Color ground = Color.Parse("A6E65A"), oneWay = Color.Parse("2FC3B4"), water = Color.Parse("2A6FD0"), contact = Color.Parse("FB5A42");

    readonly LineMesh line = new();
    readonly HashSet<PhysicsCollider> touched = [];
    readonly Vector2[] circle = new Vector2[CircleCorners];

    public bool IsShown = true;

    /// <summary>Over this scene and all that follow.</summary>
    public static void Show()
    {
        var holder = new SceneObject("PhysicsOverlay");
        holder.KeepForEver();
        holder.Add<PhysicsOverlay>();
    }

    /// <summary>
    /// Puts it behind no other renderer of its layer, as far as a higher order is drawn later.
    /// </summary>
    protected internal override void OnCreated() => Order = int.MaxValue;

    protected internal override void OnFrame()
    {
        // Asked anew each frame, so it stays on the last layer even when the list changes. The
        // list must not be empty.
        SortingLayer = Drawing.SortingLayers[^1];
        // Read while hidden, too; otherwise the keys could not bring it back.
        if (Input.IsHeld(Key.Control) && Input.IsPressed(Key.O))
            IsShown = !IsShown;
    }

    protected internal override void Draw(SpriteBatch batch)
    {
        if (!IsShown)
            return;
        var world = Scene.Current.Physics.World;
        touched.Clear();
        // Resting touches report Stay at each step and so remain marked. Exit is left out because
        // that touch is over.
        for (int i = 0; i < world.Events.Count; i++)
            if (world.Events[i].Kind != PhysicsEventKind.Exit)
            {
                touched.Add(world.Events[i].First);
                touched.Add(world.Events[i].Second);
            }
        var seen = new Bounds(batch.Seen.Min, batch.Seen.Max);
        // All bits of -1 are set, so every layer is searched. The list belongs to the world and is
        // refilled by its next query, so nothing in this loop may start one.
        foreach (var collider in world.FindNear(seen, mask: -1))
            if (collider is ShapeCollider shape)
                DrawShape(batch, shape);
            else if (collider is GroundCollider { Shape: { } outline } merged)
                DrawGround(batch, outline, merged.IsOneWay ? oneWay : merged.IsTrigger ? water : ground, seen);
        DrawContacts(batch, world);
    }

    void DrawShape(SpriteBatch batch, ShapeCollider collider)
    {
        // The order decides: a trigger on a static body gets the trigger's colour. A collider
        // without a body counts as solid.
        var color = collider.IsTrigger ? trigger : collider.Body?.Kind == BodyKind.Static ? still : solid;
        float fullness = touched.Contains(collider) ? 0.45f : 0.12f;
        var pieces = collider.Shape.Pieces;
        for (int i = 0; i < pieces.Count; i++)
        {
            var corners = pieces[i].Corners;
            // A circle has only its centre as corner 0 and the radius apart, so it is turned into
            // a polygon that can be filled and outlined like the rest.
            if (pieces[i].IsCircle)
            {
                for (int corner = 0; corner < CircleCorners; corner++)
                    circle[corner] = corners[0] + Direction(corner) * pieces.Radius;
                corners = circle;
            }
            Fill(batch, corners, color.WithAlpha(fullness));
            line.Clear();
            foreach (var corner in corners)
                line.Add(corner, 2 * batch.PixelSize, color);
            // The corners already stand at their place in the world, so no further transform is
            // needed.
            line.Draw(batch, Affine.Identity, default, isClosed: true);
        }
    }

    void DrawGround(SpriteBatch batch, GroundShape shape, Color color, in Bounds seen)
    {
        // Sides between neighbouring pieces are skipped, which leaves the merged outline instead
        // of a grid of tiles.
        foreach (int piece in shape.PiecesIn(seen))
            foreach (ref readonly var side in shape.SidesOf(piece))
                if (side.IsOuter)
                    DrawLine(batch, side.Start, side.End, color);
    }

    void DrawContacts(SpriteBatch batch, PhysicsWorld world)
    {
        // First and Last may be the same point; its line is then simply drawn twice.
        foreach (var touch in world.SolidTouches)
            foreach (var point in (ReadOnlySpan<Vector2>)[touch.Meeting.First, touch.Meeting.Last])
                DrawLine(batch, point, point + touch.Meeting.Normal * (20 * batch.PixelSize), contact);
    }

    void DrawLine(SpriteBatch batch, Vector2 from, Vector2 to, Color color)
    {
        line.Clear();
        line.Add(from, 3 * batch.PixelSize, color);
        line.Add(to, 3 * batch.PixelSize, color);
        line.Draw(batch, Affine.Identity, default, isClosed: false);
    }

    static void Fill(SpriteBatch batch, ReadOnlySpan<Vector2> corners, Color color)
    {
        // A fan around corner 0, which fits convex pieces only: four corners give the triangles 0,
        // 1, 2 and 0, 2, 3. Fewer than two corners would ask for a negative length.
        Span<ushort> triangles = stackalloc ushort[(corners.Length - 2) * 3];
        for (int i = 0; i < corners.Length - 2; i++)
            (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (0, (ushort)(i + 1), (ushort)(i + 2));
        var mesh = batch.Take(batch.White, corners.Length, triangles);
        for (int i = 0; i < corners.Length; i++)
            mesh[i] = new() { Position = corners[i], Color = SpriteBatch.Premultiply(color) };
    }

    static Vector2 Direction(int corner)
    {
        // Corner 6 of 24 is a quarter turn and gives about (0, 1). Corner 24 would fall on corner
        // 0 again, so the closed line needs no extra point.
        float angle = corner * MathF.Tau / CircleCorners;
        return new(Trigonometry.Cos(angle), Trigonometry.Sin(angle));
    }
}
