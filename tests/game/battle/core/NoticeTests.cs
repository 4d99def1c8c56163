/*
 * Lets a visitor enter and leave the trigger of a Notice and collects in one string what the
 * listeners are told. Both objects come from Make and differ by layer; only the one on the gimmick
 * layer gets a Notice. The visitor waits at (5, 0), out of touch, and a test moves it to the
 * origin and runs some frames, since contacts are reported only while the game runs.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class NoticeTests : IDisposable
{
    readonly RunningGame game = new();
    readonly Notice notice;
    readonly CircleCollider visitor;
    string heard = "";

    public NoticeTests()
    {
        CollisionMatrix.Apply();
        notice = Make(Layer.Gimmick).Get<Notice>()!;
        visitor = Make(Layer.Player).Get<CircleCollider>()!;
        visitor.Position = new(5, 0);
    }

    public void Dispose() => game.Dispose();

    static SceneObject Make(string layer)
    {
        var made = new SceneObject(layer) { Layer = Layer.GetLayerID(layer) };
        made.Add<CircleCollider>().IsTrigger = true;
        made.Add<Body>();
        if (layer == Layer.Gimmick)
            made.Add<Notice>();
        return made;
    }

    [Fact]
    public void Switches_itself_off_until_somebody_listens()
    {
        game.Run(2);
        Assert.False(notice.Enabled || notice.Collider2D.Enabled);
        // Adding a listener must wake both the notice and its collider. The two add their text in
        // the order they were put, and the name is the layer's, hence "Player!" and not "!Player".
        notice.PutOnTriggerEnter(other => heard += other.Object.Name);
        notice.PutOnTriggerEnter(_ => heard += "!");
        visitor.Position = default;
        game.Run(2);
        Assert.Equal("Player!", heard);
    }

    [Fact]
    public void Who_is_silenced_keeps_the_listeners_and_who_is_cleared_goes_to_sleep_again()
    {
        notice.PutOnTriggerEnter(_ => heard += "in ");
        notice.PutOnTriggerExit(_ => heard += "out ");
        notice.SetEnabled(false);
        visitor.Position = default;
        game.Run(3);
        Assert.Equal("", heard);
        // The visitor already stands inside, yet switching on again must still report its entry.
        notice.SetEnabled(true);
        game.Run(2);
        visitor.Position = new(5, 0);
        game.Run(2);
        Assert.Equal("in out ", heard);
        notice.Clear();
        // Without listeners, switching on does not last: two frames later the notice is off again.
        notice.SetEnabled(true);
        game.Run(2);
        Assert.False(notice.Enabled);
    }
}
