namespace Tessaron.Engine;

/// <summary>Shows the figure of its object on a canvas: its ground is the object's position, one unit of its picture one of the canvas.</summary>
public class CanvasFigure : Widget
{
    public Figure Figure => field ??= Object.Get<Figure>() ?? Object.Add<Figure>();

    protected internal override void OnCreated() => Figure.UnitsPerPixel = 1;

    protected internal override void OnAfterFrame() => Redraw();

    protected internal override void BuildMesh(CanvasMesh mesh)
    {
        if (Figure.Data.GetTexture() is not { } texture)
            return;
        mesh.Use(texture);
        Span<Vertex> corners = stackalloc Vertex[4];
        var pose = Figure.Player.DrawnPose;
        foreach (ref readonly var sprite in Figure.Data.Sprites.AsSpan())
        {
            if (!FigureMesh.TryWrite(sprite, pose, Figure.Measure, Color, default, texture, corners))
                continue;
            int first = mesh.VertexCount;
            foreach (ref readonly var corner in corners)
                mesh.Add(corner);
            mesh.AddTriangle(first, first + 1, first + 2);
            mesh.AddTriangle(first + 2, first + 3, first);
        }
    }
}
