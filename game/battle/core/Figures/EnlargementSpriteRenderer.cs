namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The same for pictures, which may change in turn.</summary>
// To come: changing pictures by the owner's clock.
public class EnlargementSpriteRenderer : EnlargementRenderer
{
    public SpriteRenderer SpriteRenderer => (SpriteRenderer)customRenderer;

    [Derived] public int SortingOrder { get => SpriteRenderer.Order; set => SpriteRenderer.Order = value; }
    [Derived] public Vector2? Size { get => SpriteRenderer.Size; set => SpriteRenderer.Size = value; }
    [Derived] public Color Color { get => SpriteRenderer.Color; set => SpriteRenderer.Color = value; }
    [Derived] public Sprite? Sprite { get => SpriteRenderer.Sprite; set => SpriteRenderer.Sprite = value; }

    /// <summary>Shows the pictures in turn, each for so many of these seconds.</summary>
    public void SwitchSprite(Reference<float> localDeltaTime, float time, IReadOnlyList<Sprite> spriteList) { }
}
