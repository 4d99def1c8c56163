namespace Tessaron.Engine;

using System.Numerics;
using Raylib_cs;

/// <summary>The program that colours every pixel; one form of it cuts by a mask.</summary>
sealed unsafe class SpriteShader
{
    readonly uint program;
    readonly bool isMasked;
    readonly int viewX, viewY, viewOrigin, maskX, maskY, maskOrigin, maskPart;

    public SpriteShader(bool isMasked)
    {
        this.isMasked = isMasked;
        using var vertex = ReadSource("sprite.vert").ToUtf8Buffer();
        using var fragment = ReadSource("sprite.frag").ToUtf8Buffer();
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

    string ReadSource(string name)
    {
        using var reader = new StreamReader(typeof(SpriteShader).Assembly.GetManifestResourceStream(name)!);
        string version = reader.ReadLine()!;
        return version + (isMasked ? "\n#define MASKED\n" : "\n") + reader.ReadToEnd();
    }
}
