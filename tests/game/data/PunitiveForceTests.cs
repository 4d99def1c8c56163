/*
 * Checks which characters count as away: those in stored expeditions whose IsSortie is set.
 */
namespace Tessaron.Tests;

using Tessaron.Data;

[Collection("game")]
public sealed class PunitiveForceTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void Only_members_of_expeditions_under_way_are_away()
    {
        // The -1 in a list is handed on as it is, so whoever reads the result must expect it.
        DataStore.PunitiveForce.AddPunitiveData(new() { Id = 1, Difficulty = 1, CharacterList = [101, -1], IsSortie = true });
        DataStore.PunitiveForce.AddPunitiveData(new() { Id = 1, Difficulty = 2, CharacterList = [103], IsSortie = true });
        DataStore.PunitiveForce.AddPunitiveData(new() { Id = 2, Difficulty = 1, CharacterList = [104] });
        Assert.Equal([101, -1, 103], DataStore.PunitiveForce.GetAllSortieCharacters());
        // Id and difficulty together are the key: this replaces the first entry, and the deletion
        // below removes only the one with 103.
        DataStore.PunitiveForce.AddPunitiveData(new() { Id = 1, Difficulty = 1, CharacterList = [101, 102], IsSortie = true });
        DataStore.PunitiveForce.DeletePunitiveData(1, 2);
        Assert.Equal([101, 102], DataStore.PunitiveForce.GetAllSortieCharacters());
    }
}
