namespace Tessaron.Util;

using Tessaron.Define;

/// <summary>A piece of music or an effect.</summary>
public readonly record struct SoundId(BgmDefine Bgm, SeDefine Se)
{
    public static implicit operator SoundId(BgmDefine bgm) => new(bgm, SeDefine.None);

    public static implicit operator SoundId(SeDefine se) => new(BgmDefine.None, se);
}
