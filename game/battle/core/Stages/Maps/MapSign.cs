namespace Tessaron.CreateStage;

using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;

/// <summary>What a sign of the maps stands for.</summary>
/// <param name="Kind">
/// A kind of gimmick, "Enemy", "WayPoint", or what a picture is: "Behind" the heroes or "Before" them, in a "Wall", or a "Platform".
/// </param>
/// <param name="Turn">Which side of its cell holds it: 0 is the floor, then on against the clock. Null for what floats.</param>
/// <param name="Numbers">The values of a gimmick; an enemy's id and how long it waits.</param>
/// <param name="Pictures">One of them is chosen for each place.</param>
/// <param name="Angle">By how many degrees it is turned at first, beside the turn to what holds it.</param>
sealed record MapSign(char Sign, string Kind, int? Turn, float[] Numbers, string[] Pictures, float Angle)
{
    public const string Enemy = "Enemy", WayPoint = "WayPoint";

    public bool IsWall => Kind == "Wall";

    /// <summary>What it stands for in the other half of a duel's map: the same for the other side.</summary>
    public MapSign Mirrored => this with
    {
        Angle = -Angle,
        Numbers = Kind switch
        {
            nameof(GimmickType.StartPosition) or nameof(GimmickType.EnemyAppearanceGate) => [OtherSide, .. Numbers[1..]],
            nameof(GimmickType.GateMoveArea) => [OtherSide, -Numbers[1], .. Numbers[2..]],
            _ => Numbers,
        },
    };

    float OtherSide => (float)(MemberType.Player | MemberType.MatchPlayer) - Numbers[0];
}
