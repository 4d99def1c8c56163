namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Where a <see cref="SceneObject"/> is. Game code sees the stepped places only;
/// what moves in steps is drawn between its last two ones.
/// </summary>
public sealed class Place
{
    readonly SceneObject owner;
    Vector2 localPosition;
    Vector2 localScale = Vector2.One;
    float localRotation;
    Affine world = Affine.Identity;
    bool isWorldKnown;
    Pose? pose;

    // Places at the start of the last step, kept only for what moves in steps.
    bool movesInSteps;
    Vector2 previousPosition;
    float previousRotation;
    Affine drawn;
    long drawnAt = -1;

    internal Place(SceneObject owner) => this.owner = owner;

    /// <summary>
    /// The place in the world, or the object's layer, is another. Comes only once until somebody asks for the new place.
    /// </summary>
    internal event Action? Moved;

    /// <summary>Told whenever the place, the parent or the children change; the canvas lays out by it.</summary>
    internal IPlaceWatcher? Watcher { get; set; }

    public Vector2 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            Changed();
        }
    }

    /// <summary>Degrees, anti-clockwise.</summary>
    public float LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            Changed();
        }
    }

    public Vector2 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            Changed();
        }
    }

    public Vector2 Position
    {
        get => World.Origin;
        set => LocalPosition = Parent is { } parent ? parent.World.Inverse().Apply(value) : value;
    }

    /// <summary>Degrees, anti-clockwise; mirrored ancestors are left out.</summary>
    public float Rotation
    {
        get => Parent is { } parent ? parent.Rotation + localRotation : localRotation;
        set => LocalRotation = Parent is { } parent ? value - parent.Rotation : value;
    }

    /// <summary>All scales down to here multiplied; exact as long as no turned object is stretched.</summary>
    public Vector2 Scale
    {
        get => Parent is { } parent ? parent.Scale * localScale : localScale;
        set
        {
            var outer = Parent?.Scale ?? Vector2.One;
            LocalScale = new(outer.X == 0 ? 0 : value.X / outer.X, outer.Y == 0 ? 0 : value.Y / outer.Y);
        }
    }

    /// <summary>From its own measure to the world's.</summary>
    public Affine World
    {
        get
        {
            if (isWorldKnown)
                return world;
            var local = Local;
            world = Parent is { } parent ? parent.World * local : local;
            isWorldKnown = true;
            return world;
        }
    }

    /// <summary>From its own measure to its parent's, animations included.</summary>
    internal Affine Local => LocalAt(localPosition, localRotation);

    /// <summary>
    /// Whether it is moved by steps (units, weapons, shots, the battle's camera).
    /// Switching it on makes drawing glide between the steps.
    /// </summary>
    public bool MovesInSteps
    {
        get => movesInSteps;
        set
        {
            if (movesInSteps == value)
                return;
            movesInSteps = value;
            if (value)
                SteppedPlaces.Add(this);
            else
                SteppedPlaces.Remove(this);
            RememberStep();
        }
    }

    /// <summary>It follows what moves in steps, but only once a frame, as the camera does.</summary>
    internal bool MovesOnceAFrame { get; set; }

    /// <summary>How far beside its place it is drawn, with all that hangs on it. Only pictures know of that.</summary>
    public Vector2 DrawnShift
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            DrawAnew();
        }
    }

    /// <summary>Where one sees it; in a step, where one will see it.</summary>
    public Vector2 SeenPosition => See(Position);

    /// <summary>Where to draw it now; valid while a frame is drawn.</summary>
    public Affine Drawn
    {
        get
        {
            if (drawnAt == Time.DrawnMoment)
                return drawn;
            drawnAt = Time.DrawnMoment;
            var local = movesInSteps ? BetweenSteps() : Local;
            drawn = Parent is { } parent ? parent.Drawn * local : local;
            return drawn = drawn with { X = drawn.X + DrawnShift.X, Y = drawn.Y + DrawnShift.Y };
        }
    }

    /// <summary>
    /// What an animation adds on top; null at rest. It moves what is seen and tapped,
    /// but neither <see cref="LocalPosition"/> nor anything else that code and layouts set.
    /// </summary>
    public Pose? Pose
    {
        get => pose;
        set
        {
            if (pose == value)
                return;
            pose = value;
            Forget();
            Watcher?.OnPoseChanged();
        }
    }

    /// <summary>With what animations multiply the colours drawn here, those of all ancestors included.</summary>
    public Color Tint => (pose?.Color ?? Color.White) * (Parent?.Tint ?? Color.White);

    Place? Parent => owner.Parent?.Place;

    Vector2 WholeShift => DrawnShift + (Parent?.WholeShift ?? Vector2.Zero);

    /// <summary>Where one sees this point of it, given in the world; in a step, where one will see it.</summary>
    public Vector2 See(Vector2 point) => Time.IsInStep ? point + WholeShift : Drawn.Apply(World.Inverse().Apply(point));

    /// <summary>After a warp: it is drawn at its new place at once, without gliding there.</summary>
    public void Jump()
    {
        RememberStep();
        DrawAnew();
    }

    internal void RememberStep() => (previousPosition, previousRotation) = (localPosition, localRotation);

    internal void ParentChanged()
    {
        Forget();
        Watcher?.OnParentChanged();
        RememberStep();
    }

    internal void TellMoved() => Moved?.Invoke();

    internal void ContentsChanged() => Watcher?.OnContentsChanged();

    Affine BetweenSteps()
    {
        float share = MovesOnceAFrame ? Time.FrameStepShare : Time.StepShare;
        var position = previousPosition + (localPosition - previousPosition) * share;
        float turn = localRotation - previousRotation;
        turn -= 360 * MathF.Round(turn / 360);
        return LocalAt(position, previousRotation + turn * share);
    }

    Affine LocalAt(Vector2 position, float rotation) => pose is { } shown
        ? Affine.From(position + shown.Move, rotation + shown.Turn, localScale * shown.Scale)
        : Affine.From(position, rotation, localScale);

    void Changed()
    {
        Forget();
        Watcher?.OnPlaceChanged();
    }

    void DrawAnew()
    {
        drawnAt = -1;
        var children = owner.Children;
        for (int i = 0; i < children.Count; i++)
            children[i].Place.DrawAnew();
    }

    void Forget()
    {
        if (!isWorldKnown)
            return;
        isWorldKnown = false;
        TellMoved();
        var children = owner.Children;
        for (int i = 0; i < children.Count; i++)
            children[i].Place.Forget();
    }
}
