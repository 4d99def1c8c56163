namespace Tessaron.Engine;

using System.Numerics;
using Raylib_cs;

/// <summary>The program that colours every pixel, in forms that do no more than they have to.</summary>
sealed unsafe class SpriteShader
{
    readonly uint program;
    readonly int viewX, viewY, viewOrigin, maskX, maskY, maskOrigin, maskPart;

    public SpriteShader(bool hasEffects, bool isMasked)
    {
        string extent = (hasEffects ? "\n#define EFFECTS" : "") + (isMasked ? "\n#define MASKED" : "") + "\n";
        using var vertex = ReadSource("sprite.vert", extent).ToUtf8Buffer();
        using var fragment = ReadSource("sprite.frag", extent).ToUtf8Buffer();
        program = Rlgl.LoadShaderCode(vertex.AsPointer(), fragment.AsPointer());
        (viewX, viewY, viewOrigin) = (Find("viewX"), Find("viewY"), Find("viewOrigin"));
        if (!isMasked)
            return;
        (maskX, maskY, maskOrigin, maskPart) = (Find("maskX"), Find("maskY"), Find("maskOrigin"), Find("maskPart"));
        int slot = 1;
        Rlgl.EnableShader(program);
        Rlgl.SetUniform(Find("mask"), &slot, (int)ShaderUniformDataType.Int, 1);
    }

    public void Use() => Rlgl.EnableShader(program);

    public void SetView(in Affine view) => Set(view, viewX, viewY, viewOrigin);

    public void SetMask(in Clip clip)
    {
        Set(clip.ToMask, maskX, maskY, maskOrigin);
        var part = new Vector4(clip.MaskPart.X, clip.MaskPart.Y, clip.MaskPart.Width, clip.MaskPart.Height);
        Rlgl.SetUniform(maskPart, &part, (int)ShaderUniformDataType.Vec4, 1);
    }

    static void Set(in Affine way, int x, int y, int origin)
    {
        Vector2 first = new(way.XX, way.XY), second = new(way.YX, way.YY), third = way.Origin;
        Rlgl.SetUniform(x, &first, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.SetUniform(y, &second, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.SetUniform(origin, &third, (int)ShaderUniformDataType.Vec2, 1);
    }

    int Find(string name)
    {
        using var text = name.ToUtf8Buffer();
        return Rlgl.GetLocationUniform(program, text.AsPointer());
    }

    /// <summary>The extent comes after the first line, which must name the version.</summary>
    static string ReadSource(string name, string extent)
    {
        using var reader = new StreamReader(typeof(SpriteShader).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadLine() + extent + reader.ReadToEnd();
    }
}
