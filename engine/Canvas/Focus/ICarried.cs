namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Something in a row that the player puts in order: fingers drag it, arrow keys carry it while Shift is held.</summary>
public interface ICarried
{
    /// <summary>Gives where it is then; null when it can't go there.</summary>
    SceneObject? Carry(Vector2 direction);
}
