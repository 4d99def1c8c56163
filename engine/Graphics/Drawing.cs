namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Draws all renderers of the loaded scenes through the main camera.</summary>
public static class Drawing
{
    static DrawingList world = new();
    static IReadOnlyList<string> sortingLayers = ["Default"];
    static SpriteBatch? batch;
    static int groups;

    /// <summary>From the back to the front; the game names its own.</summary>
    public static IReadOnlyList<string> SortingLayers
    {
        get => sortingLayers;
        set
        {
            sortingLayers = value;
            world.Resort();
        }
    }

    /// <summary>What is seen where nothing is drawn.</summary>
    public static Color Background { get; set; } = Color.Black;

    /// <summary>The picture that stands in the window. It is whole after the frame was drawn: <see cref="Wait.EndOfFrame"/>.</summary>
    public static PixelImage Capture()
    {
        var device = GameLoop.Host.Graphics;
        bool isResting = device.IsResting;
        if (isResting)
        {
            device.IsResting = false;
            DrawFrame(device);
        }
        byte[] pixels = device.ReadWindow(out int width, out int height);
        device.IsResting = isResting;
        var image = new PixelImage(width, height);
        pixels.CopyTo(image.Pixels, 0);
        return image;
    }

    /// <summary>The nearest to the player that stops taps at this point, in canvas units from the lower left corner of the window.</summary>
    internal static Widget? FindWidget(Vector2 point) => world.FindWidget(point);

    /// <summary>All widgets that stop taps, from the back to the front, whatever lies over them.</summary>
    internal static void CollectTapped(List<Widget> into) => world.CollectTapped(into);

    internal static void DrawFrame(IGraphicsDevice device)
    {
        device.BeginFrame(Background);
        if (Camera.Main is not { } camera)
            return;
        if (device.IsUnseen)
        {
            world.Arrange();
            return;
        }
        batch ??= new(device);
        batch.View = camera.Matrix;
        world.Draw(batch);
        batch.Flush();
    }

    /// <summary>For a new game on another device.</summary>
    internal static void Reset() => (world, batch, groups, Background) = (new(), null, 0, Color.Black);

    internal static void Add(Renderer renderer)
    {
        if (renderer is SortingGroup)
            groups++;
        FindList(renderer).Add(renderer);
    }

    internal static void Remove(Renderer renderer)
    {
        if (renderer is SortingGroup)
            groups--;
        renderer.List?.Remove(renderer);
    }

    /// <summary>Groups came or went here, or this object went to another parent.</summary>
    internal static void Regroup(SceneObject top)
    {
        for (int i = 0; i < top.Components.Count; i++)
            if (top.Components[i] is Renderer { List: { } list } renderer && FindList(renderer) is var right && right != list)
            {
                list.Remove(renderer);
                right.Add(renderer);
            }
        foreach (var child in top.Children)
            Regroup(child);
    }

    internal static void ParentChanged(SceneObject moved)
    {
        if (groups > 0)
            Regroup(moved);
    }

    internal static int FindLayer(string name)
    {
        for (int i = 0; i < sortingLayers.Count; i++)
            if (sortingLayers[i] == name)
                return i;
        Log.Error($"There is no sorting layer \"{name}\".");
        return 0;
    }

    static DrawingList FindList(Renderer renderer)
    {
        if (groups == 0)
            return world;
        for (var at = renderer is SortingGroup ? renderer.Object.Parent : renderer.Object; at != null; at = at.Parent)
            if (at.Get<SortingGroup>() is { IsRunning: true } group)
                return group.Members;
        return world;
    }
}
