/*
 * Runs the same crowd scene here and in two other processes and compares the hashes, then measures
 * what its steps allocate.
 */
namespace Tessaron.Tests;

public class CrowdTests
{
    [Fact]
    public async Task Nobody_is_thrown_about_and_equal_input_gives_equal_bits_in_every_process_and_on_every_processor()
    {
        var anotherProcess = OtherProcess.Run("crowd");
        // With hardware intrinsics switched off the runtime takes its software paths, so equal
        // hashes show that the result doesn't hang on them.
        var anotherProcessor = OtherProcess.Run("crowd", ("DOTNET_EnableHWIntrinsic", "0"));
        var scene = new CrowdScene();
        string hash = scene.Run(CrowdScene.Steps);
        Assert.Equal(0, scene.Buried);
        Assert.InRange(scene.LongestPush, 0, 0.2f);
        Assert.Equal([hash, hash], await Task.WhenAll(anotherProcess, anotherProcessor));
    }

    [Fact]
    public void Steady_play_allocates_nothing()
    {
        var scene = new CrowdScene();
        // These steps let the lists grow to their working size before the counting starts.
        for (int step = 0; step < 2000; step++)
            scene.Step(step);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int step = 2000; step < 3000; step++)
            scene.Step(step);
        // A list may still grow once; a single object in each step would already be too much.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 16_000);
    }
}
