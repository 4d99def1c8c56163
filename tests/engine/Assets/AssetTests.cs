/*
 * Checks how keys lead to files and what loading makes of them. TestContent supplies the files,
 * Assets.Load starts a task, and the game completes it in a later frame, for which game.Finish
 * waits. Found, cached and missing assets take that same path, so callers can rely on a load never
 * being complete on return. The game and its window size are shared state, hence the collection
 * "game".
 */
namespace Tessaron.Tests;

using System.Numerics;
using System.Runtime.CompilerServices;
using Tessaron.Engine;

[Collection("game")]
public sealed class AssetTests : IDisposable
{
    const string Square = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 32"><rect width="64" height="32" fill="#FF0000"/></svg>""";

    readonly RunningGame game = new();
    readonly TestContent content = new();

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    /// <summary>
    /// A key's ending is ignored, so Seed.png finds Seed.svg. The tables add further names: Drop
    /// stands for the folder item, and BattleItem_0001 for Seed.svg within it. All four keys must
    /// end in one texture.
    /// </summary>
    [Fact]
    public void Both_roots_lead_to_the_same_file_and_loading_takes_a_frame()
    {
        content.Add("item/Seed.svg", Square);
        content.Add("item/assets.csv", "Name,File\nBattleItem_0001,Seed.svg\n");
        content.Add("assets.csv", "Name,File\nDrop,item\n");
        game.Host.WindowSize = new(2272, 1280);
        Task<object?>[] loads =
        [
            Assets.Load("Assets/AssetBundle/Item/Seed.png"),
            Assets.Load("BuiltIn/Item/Seed"),
            Assets.Load("BuiltIn/Drop/Seed"),
            Assets.Load("BuiltIn/Weapon/BattleItem_0001/BattleItem_0001_Data"),
        ];
        Assert.DoesNotContain(loads, load => load.IsCompleted);
        game.Run();
        Assert.All(loads, load => Assert.True(load.IsCompleted));
        var texture = Assert.IsType<Texture>(game.Finish(loads[0]));
        Assert.All(loads, load => Assert.Same(texture, game.Finish(load)));
        // This window asks for two pixels per unit of the art, so 64 becomes 128. The sprite's
        // size comes from the art at 100 units to one world unit and does not change with the
        // pixels.
        Assert.Equal(128, texture.Width);
        Assert.Equal(new Vector2(0.64f, 0.32f), new Sprite(texture, new(0.5f)).Bounds.Size);

        // An asset that is already loaded still takes a frame.
        var again = Assets.Load("BuiltIn/Item/Seed");
        Assert.False(again.IsCompleted);
        Assert.Same(texture, game.Finish(again));
    }

    /// <summary>
    /// Exists is asked before and after each change, so an answer kept from the first time would
    /// fail here.
    /// </summary>
    [Fact]
    public void Files_may_come_and_go_while_the_game_runs()
    {
        string seed = content.Add("item/Seed.svg", Square);
        Assert.True(Assets.Exists("BuiltIn/Item/Seed"));
        File.Delete(seed);
        content.Add("item/Leaf.svg", Square);
        Assert.False(Assets.Exists("BuiltIn/Item/Seed"));
        Assert.True(Assets.Exists("BuiltIn/Item/Leaf"));
    }

    [Fact]
    public void Each_folder_has_its_kind()
    {
        content.Add("figures/square.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><g id="Main"><circle id="Main.pivot" opacity="0"/><rect width="9" height="9" fill="#FF0000"/></g></svg>
            """);
        content.Add("tiles/meadow/top.svg", Square);
        content.Add("tiles/meadow/fill.svg", Square);
        // The text begins with a byte order mark, which must not reach the caller.
        content.Add("texts/stage.json", "\ufeff{}");
        content.AddTemplate("assets/Thing", "<Object name='Thing'/>");
        // ToList starts all the loads before the first one is finished; without it each would be
        // started and finished in turn.
        var loads = new[] { "figures/square", "tiles/meadow/top", "tiles/meadow/fill", "texts/stage.json", "templates/assets/Thing" }
            .Select(Assets.Load).ToList().ConvertAll(game.Finish);
        Assert.Equal("square", Path.GetFileNameWithoutExtension(((FigureData)loads[0]!).Name));
        // Tiles of one folder share a texture, though each is loaded by its own key.
        Assert.Same(((Tile)loads[1]!).Picture!.Value.Texture, ((Tile)loads[2]!).Picture!.Value.Texture);
        Assert.Equal("{}", loads[3]);
        Assert.Equal("Thing", ((SceneObject)loads[4]!).Copy().Name);
    }

    /// <summary>
    /// The window is five times as large as in the first test, but a texture may have only 256
    /// pixels a side. The picture loses pixels and keeps its proportions and its size in the world:
    /// 0.64 by 0.32, or one by a half for the tile.
    /// </summary>
    [Fact]
    public void A_device_that_takes_small_textures_only_gets_all_pictures_coarser()
    {
        content.Add("backgrounds/Wood.svg", Square);
        content.Add("tiles/meadow/top.svg", Square);
        content.Add("tiles/meadow/fill.svg", Square);
        ((HeadlessGraphics)game.Host.Graphics).LongestSide = 256;
        game.Host.WindowSize = new(11360, 6400);
        var wood = Assert.IsType<Texture>(game.Finish(Assets.Load("backgrounds/Wood")));
        var top = Assert.IsType<Tile>(game.Finish(Assets.Load("tiles/meadow/top")));
        Assert.Equal((256, 128), (wood.Width, wood.Height));
        Assert.Equal(new Vector2(0.64f, 0.32f), new Sprite(wood, new(0.5f)).Bounds.Size);
        Assert.InRange(top.Picture!.Value.Part.Width, 100, 256);
        Assert.Equal(new Vector2(1, 0.5f), top.Frame.Size);
    }

    /// <summary>
    /// Keys that climb out of the content folder, hold a wildcard, name a broken picture or are
    /// empty end in null, not in an exception, and still take a frame.
    /// </summary>
    [Theory]
    [InlineData("BuiltIn/Item/Nothing")]
    [InlineData("BuiltIn/../secret")]
    [InlineData("BuiltIn/Item/../../secret")]
    [InlineData("Assets/AssetBundle//etc/passwd")]
    [InlineData("BuiltIn/Item/*")]
    [InlineData("BuiltIn/Item/Broken")]
    [InlineData("")]
    public void A_key_without_an_asset_completes_with_nothing(string key)
    {
        content.Add("item/Broken.png", "This is no picture.");
        // Puts a real file above the content folder for the climbing keys to point at.
        File.WriteAllText(Content.PathOf("../secret.txt"), "secret");
        var load = Assets.Load(key);
        Assert.False(load.IsCompleted);
        Assert.Null(game.Finish(load));
        File.Delete(Content.PathOf("../secret.txt"));
    }

    /// <summary>
    /// The finalizer only hands the texture over; it is freed in the game's next frame, so the
    /// count is still 0 after the collection.
    /// </summary>
    [Fact]
    public void A_texture_is_freed_when_nobody_holds_it()
    {
        int freed = 0;
        Forget();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Assert.Equal(0, freed);
        game.Run();
        Assert.Equal(1, freed);

        // Kept from being inlined, since otherwise the test's own frame could still hold the
        // texture during the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        void Forget() => _ = new Texture(1, 8, 8, _ => freed++);
    }
}
