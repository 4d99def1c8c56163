namespace Tessaron.CreateStage;

/// <summary>What a sign of the maps stands for.</summary>
/// <param name="Kind">
/// A kind of gimmick, "Enemy", or what a picture is: "Behind" the heroes or "Before" them, in a "Wall", or a "Platform".
/// </param>
/// <param name="Turn">Which side of its cell holds it: 0 is the floor, then on against the clock. Null for what floats.</param>
/// <param name="Numbers">The values of a gimmick; an enemy's id and how long it waits.</param>
/// <param name="Pictures">One of them is chosen for each place.</param>
/// <param name="Angle">By how many degrees it is turned at first, beside the turn to what holds it.</param>
sealed record MapSign(char Sign, string Kind, int? Turn, float[] Numbers, string[] Pictures, float Angle)
{
    public bool IsWall => Kind == "Wall";
}
