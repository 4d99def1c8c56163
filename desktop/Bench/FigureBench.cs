namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The figures of a busy battle: a whole frame with one step, without the graphics driver.</summary>
sealed class FigureBench : IDisposable
{
    const int Figures = 60, BonesOfEach = 18, SpritesOfEach = 13;

    static readonly string[] kinds = ["hero-russet", "hero-fig", "enemy-burl", "enemy-samara", "enemy-crabapple"];

    readonly Vector2[] corners = new Vector2[Figures * SpritesOfEach * 4];
    readonly Matrix3x2[] bones = new Matrix3x2[BonesOfEach];

    public FigureBench()
    {
        GameLoop.Start(new HeadlessHost());
        new SceneObject().Add<Camera>();
        for (int i = 0; i < Figures; i++)
        {
            var item = new SceneObject();
            item.Add(new Figure { Picture = kinds[i % kinds.Length], Motion = "Run", Pace = AnimationPace.EachStep });
            item.Add<FigureRenderer>();
        }
    }

    public Measurement Measurement => new($"{Figures} figures run and are drawn", GameLoop.RunFrame, PlaceAsManyCorners);

    public void Dispose() => GameLoop.Stop();

    /// <summary>What nobody can do without: a matrix for each bone, and each corner through one of them.</summary>
    void PlaceAsManyCorners()
    {
        int next = 0;
        for (int figure = 0; figure < Figures; figure++)
        {
            for (int i = 0; i < bones.Length; i++)
                bones[i] = Matrix3x2.CreateRotation(i * 0.1f + figure, new(i, 5)) * (i > 0 ? bones[i - 1] : Matrix3x2.Identity);
            for (int i = 0; i < SpritesOfEach * 4; i++)
                corners[next++] = Vector2.Transform(new(i, i & 3), bones[i >> 2]);
        }
    }
}
