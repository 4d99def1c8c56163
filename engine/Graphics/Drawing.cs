namespace Tessaron.Engine;

/// <summary>Draws all renderers of the loaded scenes through the main camera.</summary>
public static class Drawing
{
    static readonly List<Renderer> renderers = [];
    static SpriteBatch? batch;
    static IGraphicsDevice? device;

    /// <summary>From the back to the front; the game names its own.</summary>
    public static List<string> SortingLayers { get; } = ["Default"];

    public static Color Background { get; set; } = Color.Black;

    internal static void DrawFrame(IGraphicsDevice onto)
    {
        if (device != onto)
            (device, batch) = (onto, new(onto));
        onto.BeginFrame(Background);
        if (Camera.Main is not { } camera)
            return;
        renderers.Clear();
        foreach (var root in Scene.Current.Roots.Concat(Scene.Lasting.Roots))
            root.CollectBelow(renderers);
        batch!.View = camera.Matrix;
        var inOrder = renderers.Where(r => r.IsRunning).OrderBy(r => SortingLayers.IndexOf(r.SortingLayer)).ThenBy(r => r.Order).ThenBy(r => r.Serial);
        foreach (var renderer in inOrder)
            renderer.Draw(batch);
        batch.Flush();
    }
}
