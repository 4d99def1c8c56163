/*
 * Taps a second hero in the menu and restarts from the saved files, to show that the choice of 201
 * was stored and that 101 is still owned beside it.
 */
namespace Tessaron.Tests;

using Tessaron.Data;

[Collection("game")]
public sealed class HeroChoiceTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_is_tapped_climbs_from_then_on()
    {
        game.EnterMenu();
        Assert.True(game.Tap("Heroes/Fig"));
        game.Run(30);
        game.Files.Restart();
        Assert.Equal(201, DataStore.Character.GetSelectedCharacterId());
        Assert.Equal([101, 201], DataStore.Character.GetCharacterList().Select(character => character.Id).Order());
    }
}
