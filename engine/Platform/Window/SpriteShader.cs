/*
 * Builds one form of the sprite program from sources embedded in the assembly and passes values to
 * it. The constructor compiles both shaders with the same defines, links them and looks up where
 * the uniforms lie. SetView and SetMask write into whichever program is current, so Use must come
 * before them.
 */
namespace Tessaron.Engine;

using Silk.NET.OpenGL;

/// <summary>The program that colours every pixel, in forms that do no more than they have to.</summary>
sealed class SpriteShader
{
    readonly GL gl;
    readonly uint program;
    /// <summary>
    /// In a form without a mask the last four stay 0, which may be the place of another uniform:
    /// call SetMask only on a masked one.
    /// </summary>
    readonly int viewX, viewY, viewOrigin, maskX, maskY, maskOrigin, maskPart;

    /// <exception cref="NoWindowException">The driver refuses the program.</exception>
    public SpriteShader(GL gl, bool hasEffects, bool isMasked)
    {
        this.gl = gl;
        // The leading line break ends the version line, whose own break ReadLine has dropped.
        string extent = (hasEffects ? "\n#define EFFECTS" : "") + (isMasked ? "\n#define MASKED" : "") + "\n";
        program = gl.CreateProgram();
        Add(ShaderType.VertexShader, ReadSource("sprite.vert", extent));
        Add(ShaderType.FragmentShader, ReadSource("sprite.frag", extent));
        gl.LinkProgram(program);
        Check(gl.GetProgram(program, ProgramPropertyARB.LinkStatus), gl.GetProgramInfoLog, program);
        (viewX, viewY, viewOrigin) = (Find("viewX"), Find("viewY"), Find("viewOrigin"));
        if (!isMasked)
            return;
        (maskX, maskY, maskOrigin, maskPart) = (Find("maskX"), Find("maskY"), Find("maskOrigin"), Find("maskPart"));
        // Uniforms go to the current program. The 1 is the texture unit to which WindowGraphics
        // binds masks; the program remembers it, so once is enough.
        Use();
        gl.Uniform1(Find("mask"), 1);
    }

    public void Use() => gl.UseProgram(program);

    public void SetView(in Affine view) => Set(view, viewX, viewY, viewOrigin);

    public void SetMask(in Clip clip)
    {
        Set(clip.ToMask, maskX, maskY, maskOrigin);
        gl.Uniform4(maskPart, clip.MaskPart.X, clip.MaskPart.Y, clip.MaskPart.Width, clip.MaskPart.Height);
    }

    void Set(in Affine way, int x, int y, int origin)
    {
        gl.Uniform2(x, way.XX, way.XY);
        gl.Uniform2(y, way.YX, way.YY);
        gl.Uniform2(origin, way.Origin.X, way.Origin.Y);
    }

    /// <summary>
    /// Gives -1 for a name that the linked program doesn't use; OpenGL ignores values sent there.
    /// </summary>
    int Find(string name) => gl.GetUniformLocation(program, name);

    void Add(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        Check(gl.GetShader(shader, ShaderParameterName.CompileStatus), gl.GetShaderInfoLog, shader);
        gl.AttachShader(program, shader);
        // It lives as long as the program.
        gl.DeleteShader(shader);
    }

    /// <summary>
    /// Serves shaders and programs alike. The log is passed as a function, so it is fetched only
    /// after a failure.
    /// </summary>
    static void Check(int status, Func<uint, string> readLog, uint id)
    {
        if (status == 0)
            throw new NoWindowException($"The graphics driver refuses a shader: {readLog(id)}");
    }

    /// <summary>The extent comes after the first line, which must name the version.</summary>
    static string ReadSource(string name, string extent)
    {
        using var reader = new StreamReader(typeof(SpriteShader).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadLine() + extent + reader.ReadToEnd();
    }
}
