/*
 * Builds a small physics scene from a text map and puts moving things on it. OnCreated loads the
 * tile pictures first, because PaintStage cuts its tiles from that sheet, and then adds the drops,
 * runners, rod and beam through the shared Add helper. From then on each thing moves itself in its
 * own OnStep, and the layers decide what meets what. The page owns the sheet and disposes of it at
 * its end.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Engine;

/// <summary>A small stage on which things run, fall, bounce, turn and look ahead, with all that physics sees drawn over it.</summary>
public sealed class PhysicsPage : Component
{
    /// <summary>The cell of the stage's lower left corner.</summary>
    const int Left = -9, Bottom = -5;

    /// <summary>
    /// The top row comes first, and all rows must be as long as the first, which gives the width. A
    /// '#' is solid ground, '=' a one-way platform, and the slashes are slopes.
    /// </summary>
    static readonly string[] stage =
    [
        "##               ##",
        "##               ##",
        "##               ##",
        "##     ====      ##",
        "##               ##",
        "##           ==  ##",
        "##               ##",
        "##  /#\\       /####",
        "###################",
        "###################",
    ];

    TileSheet? sheet;

    protected override void OnCreated()
    {
        Drawing.Background = Color.Parse("BDEDE6");
        // The file names without their ending become the tile names, so a picture must exist for
        // each name that Choose can pass to Make.
        sheet = new(Directory.EnumerateFiles(Content.PathOf("tiles"), "*.svg").ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => Picture.Load(file)), tilePixels: 128);
        PaintStage();
        // Eight drops stand 0.9 apart from x = -3 to 3.3, with radii of 0.1, 0.14 and 0.18 in
        // turn.
        for (int i = 0; i < 8; i++)
            Add<Drop>(new(i * 0.9f - 3, 2.6f), Layer.GroundCheck).Add<CircleCollider>().Radius = 0.1f + i % 3 * 0.04f;
        AddRunner("hero-russet", -1);
        AddRunner("enemy-bilberry", 0);
        AddRunner("enemy-crabapple", 1);
        Add<Rod>(new(0.6f, -0.5f), Layer.AllHitAttack);
        Add<Beam>(new(-2.6f, 0.4f), Layer.NoneCollision);
        new SceneObject("Overlay", Object).Add<PhysicsOverlay>();
    }

    protected override void OnDestroyed() => sheet?.Dispose();

    void AddRunner(string figure, float x)
    {
        var runner = Add<Runner>(new(x, -1.5f), Layer.Enemy);
        runner.Add<Figure>().Data = FigureKit.Find(figure);
        runner.Add<FigureRenderer>();
        runner.Add<FigureCollider>();
        // The offset is half the height, so the box stands on the runner's origin. It has its own
        // object because its layer differs from the runner's.
        var box = new SceneObject("Box", runner) { Layer = Layer.GetLayerID(Layer.GroundCheck) }.Add<BoxCollider>();
        (box.Size, box.Offset) = (new(0.3f, 0.6f), new(0, 0.3f));
    }

    /// <summary>
    /// Ground and platforms need separate maps, since the one-way rule and the layer hold for a
    /// whole map. Column 0 of the bottom row lands in cell (-9, -5), column 18 of the top row in
    /// (9, 4).
    /// </summary>
    void PaintStage()
    {
        var ground = AddMap("Ground", Layer.Ground);
        var platforms = AddMap("Platforms", Layer.Platform);
        platforms.Get<TileCollider>()!.IsOneWay = true;
        for (int y = 0; y < stage.Length; y++)
            for (int x = 0; x < stage[0].Length; x++)
                if (At(x, y) != ' ')
                    (At(x, y) == '=' ? platforms : ground)[x + Left, y + Bottom] = Choose(x, y);
    }

    TileMap AddMap(string name, string layer)
    {
        var map = new SceneObject(name, Object) { Layer = Layer.GetLayerID(layer) };
        map.Add<TileCollider>();
        return map.Add<TileMap>();
    }

    /// <summary>
    /// Outlines are in parts of a cell, with y upwards. A platform is only the top 0.02 of its
    /// cell, and its neighbours choose the picture: "====" gives left, middle, middle, right.
    /// Ground looks at the cell above, so that the tile under a slope joins it.
    /// </summary>
    Tile Choose(int x, int y) => At(x, y) switch
    {
        '/' => Make("slope-up", [new(0, 0), new(1, 1), new(1, 0)]),
        '\\' => Make("slope-down", [new(0, 0), new(0, 1), new(1, 0)]),
        '=' => Make(At(x - 1, y) != '=' ? "platform-left" : At(x + 1, y) != '=' ? "platform-right" : "platform-middle", [new(0, 0.98f), new(0, 1), new(1, 1), new(1, 0.98f)]),
        _ => Make(At(x, y + 1) switch { ' ' => "top", '/' => "slope-up-under", '\\' => "slope-down-under", _ => "fill" }, TileShape.Full.Outline.ToArray()),
    };

    /// <summary>
    /// The copy made by "with" gets the outline, and the tile in the sheet keeps its own.
    /// </summary>
    Tile Make(string name, Vector2[] outline) => sheet![name] with { Shape = new(outline) };

    /// <summary>
    /// Here y counts from the bottom, the reverse of the array: y = 0 reads the last string. Beyond
    /// the edges all counts as ground, so border tiles get no open side.
    /// </summary>
    static char At(int x, int y) => y >= stage.Length ? '#' : x < 0 || x >= stage[0].Length || y < 0 ? '#' : stage[^(y + 1)][x];

    /// <summary>
    /// The body goes in before T, because a component such as Rod asks for it as soon as it is
    /// created.
    /// </summary>
    SceneObject Add<T>(Vector2 position, string layer) where T : Component, new()
    {
        var item = new SceneObject(typeof(T).Name, Object) { Position = position, Layer = Layer.GetLayerID(layer) };
        item.Add<Body>();
        item.Add<T>();
        return item;
    }

    /// <summary>Is thrown up again and again.</summary>
    sealed class Drop : Component
    {
        /// <summary>
        /// The time of the next throw; it begins at zero, so the first throw doesn't wait the 4
        /// seconds that lie between later ones.
        /// </summary>
        double next;

        protected override void OnStep()
        {
            var body = Get<Body>()!;
            body.GravityFactor = 1;
            if (Time.Now < next)
                return;
            next = Time.Now + 4;
            body.Velocity = new(RandomGenerator.Global.Range(-3f, 3f), RandomGenerator.Global.Range(3f, 6f));
        }
    }

    /// <summary>Turns wherever it runs into something.</summary>
    sealed class Runner : Component
    {
        readonly List<ContactPoint> points = [];
        float speed = 1.5f;

        protected override void OnStarted()
        {
            var figure = Get<Figure>()!;
            figure.Pace = AnimationPace.EachStep;
            figure.Player.Set("Run", isLoop: true);
        }

        protected override void OnStep()
        {
            // The steady pull of -2 presses the runner onto the floor, as its position is set
            // directly and not through a velocity.
            Position += new Vector2(speed, -2) * Time.Delta;
            Object.LocalScale = new(MathF.Sign(speed), 1);
        }

        protected override void OnContactStay(Contact contact)
        {
            contact.GetPoints(points);
            // Turns only if the normal points clearly against the run. At speed 1.5 a wall with
            // normal X of -1 gives -1.5, below -0.75, while level ground gives 0. After the turn
            // the same normal gives +1.5, so further points of that wall don't turn the runner
            // back.
            foreach (var point in points)
                if (point.Normal.X * speed < -0.5f * MathF.Abs(speed))
                    speed = -speed;
        }
    }

    /// <summary>Notices whoever it passes through.</summary>
    sealed class Rod : Component
    {
        protected override void OnCreated()
        {
            Get<Body>()!.Kind = BodyKind.Kinematic;
            // Half the length as offset makes the rod turn about its end, not its middle; as a
            // trigger it passes through things instead of pushing them.
            var box = Object.Add<BoxCollider>();
            (box.Size, box.Offset, box.IsTrigger) = (new(1.6f, 0.15f), new(0.8f, 0), true);
        }

        protected override void OnStep() => Object.Rotation += 90 * Time.Delta;
    }

    /// <summary>Reaches to the first thing in its way.</summary>
    sealed class Beam : Component
    {
        LineRenderer line = null!;

        protected override void OnCreated()
        {
            // The line hangs beside the beam, not below it, because its points are set from world
            // positions and must not turn with the beam.
            line = new SceneObject("Line", Object.Parent).Add<LineRenderer>();
            (line.PointCount, line.Width, line.Order) = (2, 0.03f, 50);
            line.Color = Color.Parse("FF93AE");
        }

        protected override void OnStep()
        {
            Object.Rotation += 40 * Time.Delta;
            var direction = Object.Place.World.ApplyDirection(Vector2.UnitX);
            int mask = Layer.GroundPlatformLayerMask | 1 << Layer.GetLayerID(Layer.Enemy);
            line.Points[0] = Position;
            // With nothing in the mask within 20 units, the line ends at that full length.
            line.Points[1] = Physics.Raycast(Position, direction, 20, mask, out var hit) ? hit.Point : Position + direction * 20;
        }
    }
}
