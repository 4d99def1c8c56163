namespace Tessaron.Engine;

/// <summary>One scene on its way to replace another.</summary>
sealed class SceneChange(string name)
{
    const int LeastFrames = 2;

    static Preparation? prepared;

    readonly Task<Template> reading = TakePrepared(name) ?? Read(name, Canvas.PixelsPerUnit);
    readonly TaskCompletionSource completion = new();
    readonly long start = Time.FrameNumber;

    /// <summary>Null until its objects stand.</summary>
    Scene? coming;

    public static SceneChange? Current { get; private set; }

    public static Task Begin(string name)
    {
        if (Current != null)
            return Task.FromException(new InvalidOperationException($"The scene \"{name}\" can't be loaded during another change."));
        Current = new(name);
        return Current.completion.Task;
    }

    public static void Prepare(string name) => prepared = new(name, Canvas.PixelsPerUnit, Read(name, Canvas.PixelsPerUnit));

    public static void Reset() => (Current, prepared) = (null, null);

    /// <summary>At the start of a frame, before anything of it happens. The objects are made in one frame and come to life in the next: both take their time.</summary>
    public static void Advance()
    {
        if (Current is not { reading.IsCompleted: true } change || change.coming != null && Time.FrameNumber < change.start + LeastFrames)
            return;
        try
        {
            if (!change.Take(change.reading.GetAwaiter().GetResult()))
                return;
            Current = null;
            change.completion.SetResult();
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            Current = null;
            change.completion.SetException(fault);
        }
    }

    /// <summary>Null if it wasn't this scene, or if the window has another size by now.</summary>
    static Task<Template>? TakePrepared(string name)
    {
        var taken = prepared;
        prepared = null;
        return taken?.Name == name && taken.PixelsPerUnit == Canvas.PixelsPerUnit ? taken.Reading : null;
    }

    static Task<Template> Read(string name, float pixelsPerUnit) => Background.Run(() =>
    {
        var template = Template.Find($"scenes/{name}");
        template.Prepare(pixelsPerUnit);
        return template;
    });

    /// <summary>False while it has to go on in the next frame.</summary>
    bool Take(Template template)
    {
        if (coming == null)
        {
            template.Fill(coming = new(name));
            return false;
        }
        Scene.Current.Destroy();
        Pointers.ForgetDestroyed();
        Scene.Current = coming;
        template.Finish(coming);
        coming.IsComplete = true;
        return true;
    }

    sealed record Preparation(string Name, float PixelsPerUnit, Task<Template> Reading);
}
