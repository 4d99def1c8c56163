/*
 * Compares the outcome of two runs of MeadowScene here with that of a third in another process,
 * started first so that it works alongside them.
 */
namespace Tessaron.Tests;

[Collection("game")]
public class MeadowTests
{
    [Fact]
    public async Task A_living_scene_runs_alike_to_the_last_bit_in_one_process_and_in_two()
    {
        var other = OtherProcess.Run("meadow");
        string first = MeadowScene.Run();
        Assert.Equal(first, MeadowScene.Run());
        Assert.Equal(first, await other);
        Assert.EndsWith(" 0 errors", first);
    }
}
