namespace Tessaron.PvpTop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gives every screen the emblems of the classes, and the frames that go with them.</summary>
public sealed class PvpClassSpriteLoader : SingletonComponent<PvpClassSpriteLoader>
{
    /// <summary>From the lowest class to the highest.</summary>
    [Field] List<Sprite> emblems, frames;

    /// <summary>Whoever has no class shows the first emblem.</summary>
    public Sprite GetEmblem(PvpClass pvpClass) => Find(emblems, pvpClass);

    public Sprite GetFrame(PvpClass pvpClass) => Find(frames, pvpClass);

    static Sprite Find(List<Sprite> sprites, PvpClass pvpClass) =>
        sprites[pvpClass is > PvpClass.Beginner and <= PvpClass.God ? pvpClass - PvpClass.Beginner : 0];
}
