/*
 * Adds to the gray and flash handling direct access to a picture's order, size, colour and sprite,
 * and a simple slide show. SwitchSprite shows the first picture and restarts the timer, OnFrame
 * moves on to the others, and being disabled ends the show. A list in switchedSprites marks it as
 * running.
 */
namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Grays and flashes a picture, and may show several in turn.</summary>
public class EnlargementSpriteRenderer : EnlargementRenderer
{
    IReadOnlyList<Sprite>? switchedSprites;
    Reference<float> switchClock = null!;
    float switchTime, switchTimer;
    int nextSprite;

    public SpriteRenderer SpriteRenderer => (SpriteRenderer)Renderer;

    [Derived] public int SortingOrder { get => SpriteRenderer.Order; set => SpriteRenderer.Order = value; }
    [Derived] public Vector2? Size { get => SpriteRenderer.Size; set => SpriteRenderer.Size = value; }
    [Derived] public Color Color { get => SpriteRenderer.Color; set => SpriteRenderer.Color = value; }
    [Derived] public Sprite? Sprite { get => SpriteRenderer.Sprite; set => SpriteRenderer.Sprite = value; }

    /// <summary>Shows the pictures in turn, each for so many of these seconds, until it is switched off.</summary>
    public void SwitchSprite(Reference<float> localDeltaTime, float time, IReadOnlyList<Sprite> spriteList)
    {
        (switchClock, switchTime, switchTimer) = (localDeltaTime, time, 0);
        (switchedSprites, nextSprite) = (spriteList, 1);
        Sprite = spriteList[0];
    }

    protected override void OnFrame()
    {
        // The null check comes first, as there is no switchClock before the first SwitchSprite.
        if (switchedSprites == null || (switchTimer += switchClock) < switchTime)
            return;
        // Time over the limit is dropped: at 0.1 each in frames of 0.04, pictures change every
        // 0.12.
        switchTimer = 0;
        // Wraps round: with three pictures, 3 becomes 0.
        nextSprite %= switchedSprites.Count;
        Sprite = switchedSprites[nextSprite++];
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        switchedSprites = null;
    }
}
