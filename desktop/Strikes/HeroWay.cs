namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Gallery;

/// <summary>What a hero does while foes attack him.</summary>
/// <param name="Steer">Where he wants to go now.</param>
sealed record HeroWay(string Name, Func<ArenaPage, Vector2> Steer)
{
    /// <summary>So far he runs to either side.</summary>
    const float RunWidth = 2;

    public static readonly HeroWay Stands = new("stands", static _ => Vector2.Zero);

    public static readonly HeroWay[] All = [Stands, new("runs", RunToAndFro), new("jumps", static arena => new(0, arena.Hero.IsGround ? 1 : 0))];

    static Vector2 RunToAndFro(ArenaPage arena)
    {
        var hero = arena.Hero;
        float way = hero.Position.X > RunWidth ? -1 : hero.Position.X < -RunWidth ? 1 : hero.Direction;
        return new(way, 0);
    }
}
