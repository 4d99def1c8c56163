namespace Tessaron.Engine;

/// <summary>Keeps the meshes of widgets up to date. New letters and pictures of a whole screen are painted together, on all processors.</summary>
static class MeshBuilder
{
    static readonly List<Widget> unfinished = [];

    public static void Refresh(Span<CanvasNode> nodes, float pixelsPerUnit)
    {
        var atlas = CanvasAtlas.Current;
        foreach (ref var node in nodes)
        {
            if (!node.IsSeen)
                continue;
            var widget = node.Widget!;
            var mesh = widget.Mesh;
            float detail = pixelsPerUnit * widget.Drawn.FollowScale(node.Scale);
            if (!widget.IsStale && mesh.PixelsPerUnit == detail && mesh.Generation == atlas.Generation)
                continue;
            (mesh.PixelsPerUnit, mesh.Generation) = (detail, atlas.Generation);
            int misses = atlas.Misses;
            Build(widget);
            if (misses != atlas.Misses)
                unfinished.Add(widget);
        }
        atlas.PaintWanted();
        foreach (var widget in unfinished)
            Build(widget);
        unfinished.Clear();
    }

    /// <summary>A widget that fails stays unseen and leaves the rest of the screen alone.</summary>
    static void Build(Widget widget)
    {
        widget.NeedsMesh = false;
        widget.Mesh.Clear();
        try
        {
            widget.BuildMesh(widget.Mesh);
            ApplyEffects(widget);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
            widget.Mesh.Clear();
        }
        widget.Mesh.Finish();
    }

    static void ApplyEffects(Widget widget)
    {
        var components = widget.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is MeshEffect { IsRunning: true } effect)
                widget.Mesh.Change(effect);
    }
}
