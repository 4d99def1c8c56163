namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Shows a part of the world in the window.</summary>
public class Camera : Component
{
    /// <summary>Half of the height that it shows, in world units.</summary>
    public float Size = 5;

    /// <summary>The one that scenes are seen through.</summary>
    public static Camera? Main { get; private set; }

    static float Aspect => GameLoop.Host.WindowSize is { Y: > 0 } size ? size.X / size.Y : 1;

    /// <summary>What it shows, in world units, by its stepped place.</summary>
    public Rect View
    {
        get
        {
            var half = new Vector2(Size * Aspect, Size);
            return new(Position.X - half.X, Position.Y - half.Y, 2 * half.X, 2 * half.Y);
        }
    }

    /// <summary>From world units to -1..1 on both axes, by the place at which it is drawn now.</summary>
    public Affine Matrix
    {
        get
        {
            var eye = Object.Place.Drawn.Origin;
            float x = 1 / (Size * Aspect), y = 1 / Size;
            return new(x, 0, 0, y, -eye.X * x, -eye.Y * y);
        }
    }

    /// <summary>Pixels from the lower left corner of the window.</summary>
    public Vector2 ToScreen(Vector2 world) => (world - View.Min) / View.Size * GameLoop.Host.WindowSize;

    public Vector2 ToWorld(Vector2 screen) => View.Min + screen / GameLoop.Host.WindowSize * View.Size;

    protected internal override void OnCreated() => Object.Place.MovesOnceAFrame = true;

    protected internal override void OnEnabled() => Main = this;

    protected internal override void OnDisabled()
    {
        if (Main == this)
            Main = null;
    }
}
