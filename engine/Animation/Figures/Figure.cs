namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Plays the motions of a figure. A <see cref="FigureRenderer"/> shows it in the world, a <see cref="CanvasFigure"/> on a canvas.</summary>
public class Figure : Component
{
    const float WorldUnitsPerPixel = 0.01f;

    /// <summary>The name of its picture; empty when code gives it its <see cref="Data"/>.</summary>
    public string Picture = "";

    /// <summary>How large it is shown at most; 1 is its size in battle. Above 1.7 its lines get no fatter.</summary>
    public float LargestSize = 1;

    /// <summary>What it plays from the start.</summary>
    public string Motion = "";

    public bool IsLoop = true;
    public AnimationClock Clock;
    public AnimationPace Pace;

    /// <summary>Gives the seconds for <see cref="AnimationClock.Own"/>.</summary>
    public Func<float>? OwnDelta { get; set; }

    public FigurePlayer Player { get; } = new(FigureData.Empty);

    /// <summary>Setting it, even to the same, begins afresh at rest.</summary>
    public FigureData Data { get => Player.Data; set => Player.Data = value; }

    /// <summary>From the picture's measure to the object's own.</summary>
    internal Affine Measure
    {
        get
        {
            float scale = Data.Scale * UnitsPerPixel;
            return new(scale, 0, 0, -scale, 0, 0);
        }
    }

    internal float UnitsPerPixel { get; set; } = WorldUnitsPerPixel;

    /// <summary>Where a bone lies in the world, the object's rotation left out; 0, 0 when the figure lacks it.</summary>
    public Vector2 GetBonePosition(string name) =>
        Player.GetBone(name) is { } bone ? Position + Measure.Apply(bone.Position) * Object.Place.Scale : Vector2.Zero;

    /// <summary>The corners of a polygon such as "Collision" as it is posed now, in the object's own measure; none when the figure lacks it.</summary>
    public ReadOnlySpan<Vector2> GetPolygon(string name) => Player.GetPolygon(name, Measure);

    protected internal override void OnCreated()
    {
        if (Picture != "")
            Data = FigureKit.Find(Picture, LargestSize);
        if (Motion != "")
            Player.Set(Motion, IsLoop);
    }

    protected internal override void OnStep()
    {
        if (Pace == AnimationPace.EachStep)
            Player.Advance(Clock.Delta(OwnDelta));
    }

    protected internal override void OnAnimate()
    {
        if (Pace == AnimationPace.EachFrame)
            Player.Advance(Clock.Delta(OwnDelta));
    }
}
