namespace Tessaron.Ads;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Shows trailers one after the other, of worlds that still lie ahead of the player. Whoever has seen the end sees them all.</summary>
public sealed class TrailerReel : Component
{
    /// <summary>The worlds of which there were trailers in this run, the latest one last.</summary>
    static readonly List<int> shown = [];

    /// <summary>Their templates, by worlds.</summary>
    [Field] List<string> trailers;

    protected override void OnStarted() => _ = Show(null);

    async Task Show(SceneObject? last)
    {
        int world = Choose();
        var trailer = await Template.Find(trailers[world - 1]).CreateSoon(() => this.IsAlive() ? Object : null);
        if (trailer == null)
            return;
        last?.Destroy();
        trailer.Get<Trailer>()!.Ended += () => _ = Show(trailer);
    }

    /// <summary>The nearest one of which there was none for the longest time.</summary>
    int Choose()
    {
        var worlds = Enumerable.Range(1, trailers.Count);
        int[] ahead = [.. worlds.Where(static world => DataStore.Stage.GetStage(StageKind.NormalStage, world, 1) is not { ClearCount: > 0 })];
        // Next to the one that the player climbs now there is always something to look forward to.
        int chosen = (ahead.Length > 2 ? ahead.Skip(1) : worlds).MinBy(shown.LastIndexOf);
        shown.Remove(chosen);
        shown.Add(chosen);
        return chosen;
    }
}
