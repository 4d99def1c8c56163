/*
 * Checks the order in which renderers are drawn, by layer, order, age and group. Make creates
 * renderers that note their object's name when drawn, and Draw runs the game and joins these names
 * into one string to compare. The names and the sorting layers are static, so they outlast a test:
 * Draw clears the names first, and Dispose puts the layers back.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class DrawingOrderTests : IDisposable
{
    /// <summary>
    /// Static because the renderers are created by Add, which hands them no reference to the test.
    /// </summary>
    static readonly List<string> drawn = [];

    readonly RunningGame game = new();

    public DrawingOrderTests()
    {
        Drawing.SortingLayers = ["Default", "Player", "DeadlyPlayer"];
        new SceneObject("Camera").Add<Camera>();
    }

    public void Dispose()
    {
        Drawing.SortingLayers = ["Default"];
        game.Dispose();
    }

    [Fact]
    public void Layer_comes_before_order_and_order_before_creation()
    {
        var late = Make("late", "Player", int.MinValue);
        Make("b", "Default", 5);
        Make("a", "Default", int.MinValue);
        Make("c", "Default", 5);
        // The lowest order can't lift "late" out of its later layer. "b" and "c" tie at 5 and keep
        // the order of their creation.
        Assert.Equal("a b c late", Draw());

        late.SortingLayer = "Default";
        late.Order = 5;
        // Now three tie at 5 in one layer, and "late" was created first.
        Assert.Equal("a late b c", Draw());
    }

    [Fact]
    public void A_group_is_drawn_as_one_until_it_ends()
    {
        var weapon = new SceneObject("Weapon");
        var group = weapon.Add<SortingGroup>();
        group.Order = 2;
        Make("blade", "Default", 9, weapon);
        Make("aura", "Default", -9, weapon);
        var loose = Make("loose", "Default", 8);
        Make("enemy", "Default", 3);
        // Outside, the group counts as 2, before 3 and 8; the 9 and -9 of its members only sort
        // them among themselves.
        Assert.Equal("aura blade enemy loose", Draw());

        loose.Object.SetParent(weapon);
        Assert.Equal("aura loose blade enemy", Draw());

        group.Enabled = false;
        // Without the group the orders compare directly: -9, 3, 8, 9.
        Assert.Equal("aura enemy loose blade", Draw());

        group.Enabled = true;
        weapon.IsActiveSelf = false;
        Assert.Equal("enemy", Draw());
        weapon.IsActiveSelf = true;
        Assert.Equal("aura loose blade enemy", Draw());
    }

    string Draw()
    {
        drawn.Clear();
        game.Run();
        return string.Join(' ', drawn);
    }

    static NamedRenderer Make(string name, string layer, int order, SceneObject? parent = null)
    {
        var renderer = new SceneObject(name, parent).Add<NamedRenderer>();
        (renderer.SortingLayer, renderer.Order) = (layer, order);
        return renderer;
    }

    sealed class NamedRenderer : Renderer
    {
        protected internal override void Draw(SpriteBatch batch) => drawn.Add(Object.Name);
    }
}
