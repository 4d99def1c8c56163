namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A hero's body that tries one way after the other, from wherever it is put.</summary>
sealed class Climber : BaseSoldierUnit
{
    const float DropSpeed = -12;

    /// <summary>Share of a jump's height that late keys reach, too.</summary>
    const float SureHeight = 0.95f;

    /// <summary>Steps until a jump is at its highest.</summary>
    const int Rise = 28;

    /// <summary>Runs, drops through platforms, and jumps twice to each side.</summary>
    public static readonly Way[] Ways = [new(-1, 0, 0), new(1, 0, 0), new(0, 0, 0), new(-1, 0, 2), new(1, 0, 2)];

    /// <summary>Lower jumps, and those that turn aside later: round corners and up through platforms.</summary>
    public static readonly Way[] LaterWays =
    [
        new(0, 0, 2), new(-1, 0, 1), new(1, 0, 1), new(-1, Rise / 2, 1), new(1, Rise / 2, 1), new(-1, Rise, 1), new(1, Rise, 1), new(-1, 2 * Rise, 2), new(1, 2 * Rise, 2),
    ];

    /// <summary>Runs and drops onto pads, steering either way while they throw.</summary>
    public static readonly Way[] PadWays = [new(-1, 0, 0, -1), new(-1, 0, 0, 1), new(1, 0, 0, -1), new(1, 0, 0, 1)];

    /// <summary>How near a body touches a pad.</summary>
    static readonly Vector2 padReach = new(0.5f, 0.6f);

    static readonly Vector2 center = new(0, 0.42f);

    Way way;
    float runSpeed, jumpSpeed, jumpHeight, lastX;
    int jumpsLeft;
    bool isThrown, isOnPad;

    /// <param name="Direction">-1 to the left, 1 to the right, 0 for neither.</param>
    /// <param name="Turn">The step in which it begins to move that way.</param>
    /// <param name="Jumps">The second one comes when the first is at its highest.</param>
    /// <param name="Air">Where it steers while a pad throws it.</param>
    public readonly record struct Way(int Direction, int Turn, int Jumps, int Air = 0);

    /// <summary>The pads of the floor.</summary>
    public IReadOnlyList<SetGimmickData> Pads { get; set; } = [];

    public override Vector2 Center { get => Position + center; set => Position = value - center; }
    public override float GravityRate => jumpSpeed * jumpSpeed / (2 * jumpHeight * (IsPerfect ? 1 : SureHeight)) / 9.81f;
    public override bool IsAntiTimeStop => false;

    /// <summary>Whether its keys always come at the best moment.</summary>
    public bool IsPerfect { get; set; }

    public bool IsBusy { get; private set; }
    public bool IsRun => way is { Jumps: 0, Direction: not 0 } && !isThrown;
    public int Steps { get; private set; }

    /// <summary>In water and honey heroes run and jump half as fast.</summary>
    float Pace => IsInWater ? 0.5f : 1;

    /// <param name="hero">Whose gait it has.</param>
    public static Climber Make(CharacterData hero)
    {
        var place = new SceneObject("Climber") { IsActiveSelf = false, Layer = Layer.GetLayerID(Layer.Player) };
        var climber = place.Add<Climber>();
        (climber.runSpeed, climber.jumpSpeed, climber.jumpHeight) = (hero.BaseMove / 10, hero.BaseJumpSpeed / 10, hero.BaseJump / 10);
        climber.rigidbody2d = place.Add<Body>();
        climber.wallCollider = new SceneObject("Wall", place) { Layer = Layer.GetLayerID(Layer.GroundCheck) }.Add<BoxCollider>();
        var body = new SceneObject("Shape").Add<PolygonCollider>();
        body.Points = [new(-0.16f, 0), new(0.16f, 0), new(0.16f, 0.84f), new(-0.16f, 0.84f)];
        climber.Initialize();
        climber.SetNormalShapeCollider(body, Vector2.Zero);
        body.Object.Destroy();
        return climber;
    }

    public void Begin(Vector2 from, Way newWay)
    {
        (way, IsBusy, Steps, lastX, isThrown, isOnPad) = (newWay, true, 0, float.NaN, false, false);
        Object.IsActiveSelf = true;
        // In this order: otherwise whoever has dropped once falls through all platforms from then on.
        ClearIgnoreGroundCollider();
        StatusReset();
        Position = from;
        GroundCheck();
        jumpsLeft = way.Jumps;
        if (way.Jumps == 0 && way.Direction == 0)
            AddIgnoreGroundCollider(BattleUtility.I.Stage.PlatformCollider2D);
    }

    public void End()
    {
        IsBusy = false;
        Object.IsActiveSelf = false;
    }

    protected internal override void OnStep()
    {
        bool isDrop = way.Jumps == 0 && way.Direction == 0;
        velocityX = (isThrown ? way.Air : Steps >= way.Turn ? way.Direction : 0) * runSpeed * Pace;
        if (isDrop)
            velocityY = DropSpeed;
        if (jumpsLeft > 0 && velocityY <= 0)
        {
            velocityY = jumpSpeed * Pace;
            jumpsLeft--;
        }
        TouchPads();
        ObjectMovement();
        Steps++;
        // A wall or the landing ends the try; runs go on over edges.
        if (IsGround && !IsHitback && (isDrop || way.Jumps > 0 || isThrown || Position.X == lastX))
            IsBusy = false;
        lastX = Position.X;
    }

    /// <summary>They throw whoever comes upon them, as they throw heroes.</summary>
    void TouchPads()
    {
        var pad = Pads.FirstOrDefault(pad => Vector2.Abs(Position - new Vector2(pad.PosX, pad.PosY)) is var way && way.X < padReach.X && way.Y < padReach.Y);
        if (pad != null && !isOnPad)
        {
            ReceiveHitback(pad.CommonOne * BattleUtility.DistanceSpeedRate, Center - BattleUtility.GetVector(pad.RotateZ + 90), isKeepForceVector: true);
            (isThrown, jumpsLeft) = (true, 0);
        }
        isOnPad = pad != null;
    }
}
