/*
 * Checks what Copy takes over from a living object and from a template. Pod carries a list, a
 * reference, an action and a number to be compared afterwards, and writes its own life down in
 * Life, which tells whether a copy was really created and enabled or is still a mere template.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class CopyTests : IDisposable
{
    readonly RunningGame game = new();
    readonly TestContent content = new();

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    [Fact]
    public void A_copy_of_a_living_object_takes_over_what_it_is_now_and_points_to_itself()
    {
        var stranger = new SceneObject("Stranger");
        var original = new SceneObject("Pod") { LocalPosition = new(1, 2), Layer = 3, Tag = "Enemy" }.Add<Pod>();
        var seed = new SceneObject("Seed", original.Object) { IsActiveSelf = false }.Add<Pod>();
        (original.Seeds, original.Home, original.Size, seed.Home) = ([seed], stranger, 5, original.Object);
        original.Grown = () => { };

        var parent = new SceneObject("Parent") { LocalPosition = new(10, 0), LocalScale = new(2) };
        // The copied seed's Home, which pointed to the original, now points to the copy, while the
        // stranger outside stays the same object. The action is not taken over.
        var copy = original.Copy(parent);
        // The original was created with 0 seeds, so the text is the copy's own, and its list was
        // filled before OnCreated ran.
        Assert.Equal("created with 1 seeds, enabled", copy.Life);
        // The local place (1, 2) under a parent at (10, 0) with scale 2 gives (10 + 2, 0 + 4).
        Assert.Equal(("Pod", 3, "Enemy", new Vector2(12, 4)), (copy.Object.Name, copy.Object.Layer, copy.Object.Tag, copy.Position));
        var copiedSeed = Assert.Single(copy.Seeds);
        Assert.Same(copy.Object, copiedSeed.Object.Parent);
        Assert.Same(copy.Object, copiedSeed.Home);
        Assert.False(copiedSeed.Object.IsActive);
        Assert.Equal((stranger, 5, null), (copy.Home, copy.Size, copy.Grown));
        // Asked to keep the world place, the copy stays at (1, 2) despite the moved and scaled
        // parent.
        Assert.Equal(new(1, 2), original.Copy(parent, keepWorldPlace: true).Position);
        Assert.Equal(2, parent.Children.Count);
    }

    [Fact]
    public void A_member_can_hold_another_template_to_copy()
    {
        content.AddTemplate("copies/Tree", """<Object name="Tree"><Pod home="copies/Tree" seeds="copies/Seed, copies/Seed"/></Object>""");
        content.AddTemplate("copies/Seed", """<Object name="Seed"><Pod size="7"/></Object>""");
        var tree = Template.Find("copies/Tree").Create().Get<Pod>()!;
        // An empty Life shows that the seeds in the list are templates whose OnCreated has not
        // run; Copy makes a living one.
        Assert.Equal("", tree.Seeds[0].Life);
        var seed = tree.Seeds[0].Copy(tree.Object);
        Assert.Equal(("created with 0 seeds, enabled", 7, tree.Object), (seed.Life, seed.Size, seed.Object.Parent));
        Assert.NotSame(tree.Home, tree.Home!.Copy());
        // The tree is the pod found in the scene, not one of the templates that it holds.
        Assert.Same(tree, Scene.Find<Pod>());
    }

    sealed class Pod : Component
    {
        public List<Pod> Seeds = [];
        public SceneObject? Home;
        public Action? Grown;
        public int Size { get; set; }

        public string Life { get; private set; } = "";

        /// <summary>
        /// Sets Life anew while OnEnabled appends to it, so the text also proves the order of the
        /// two calls.
        /// </summary>
        protected internal override void OnCreated() => Life = $"created with {Seeds.Count} seeds";
        protected internal override void OnEnabled() => Life += ", enabled";
    }
}
