namespace Tessaron.Engine;

/// <summary>The four words of a random generator, as they stand in saved battles and replays.</summary>
public record struct RandomState(int s0, int s1, int s2, int s3)
{
    public int s0 = s0, s1 = s1, s2 = s2, s3 = s3;
}
