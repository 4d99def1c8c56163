namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Engine;

[Collection("game")]
public sealed class HeroChoiceTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_is_tapped_climbs_from_then_on()
    {
        _ = Scene.Load("MainMenu");
        Vector2? face = null;
        game.RunUntil(() => (face = ScriptTarget.Find("Heroes/Fig")) != null, 2000);
        game.Run(60);
        InputFeed.Touch(0, face!.Value);
        game.Run();
        InputFeed.EndTouch(0, face.Value);
        game.Run(30);
        game.Files.Restart();
        Assert.Equal(201, DataStore.Character.GetSelectedCharacterId());
        Assert.Equal([101, 201], DataStore.Character.GetCharacterList().Select(character => character.Id).Order());
    }
}
