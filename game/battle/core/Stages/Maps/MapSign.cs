namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>What a sign of the maps stands for.</summary>
/// <param name="Kind">A kind of gimmick, "Enemy", or where a decoration is: "Behind" the heroes, "Before" them, in a "Wall".</param>
/// <param name="Turn">In degrees: whatever doesn't stand hangs from a wall or the ceiling.</param>
/// <param name="Numbers">The values of a gimmick; an enemy's id and how long it waits.</param>
/// <param name="Pictures">Of a decoration; one of them is chosen for each place.</param>
sealed record MapSign(char Sign, string Kind, float Turn, float[] Numbers, string[] Pictures)
{
    public bool IsWall => Kind == "Wall";
}
