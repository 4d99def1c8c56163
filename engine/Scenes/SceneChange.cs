namespace Tessaron.Engine;

/// <summary>One scene on its way to replace another.</summary>
sealed class SceneChange(string name)
{
    const int LeastFrames = 2;

    readonly Task<Template> reading = Read($"scenes/{name}", Canvas.PixelsPerUnit);
    readonly TaskCompletionSource completion = new();
    readonly long start = Time.FrameNumber;

    public static SceneChange? Current { get; private set; }

    public static Task Begin(string name)
    {
        if (Current != null)
            return Task.FromException(new InvalidOperationException($"The scene \"{name}\" can't be loaded during another change."));
        Current = new(name);
        return Current.completion.Task;
    }

    public static void Reset() => Current = null;

    /// <summary>At the start of a frame, before anything of it happens.</summary>
    public static void Advance()
    {
        if (Current is not { reading.IsCompleted: true } change || Time.FrameNumber < change.start + LeastFrames)
            return;
        try
        {
            change.Replace(change.reading.GetAwaiter().GetResult());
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

    static Task<Template> Read(string name, float pixelsPerUnit) => Background.Run(() =>
    {
        var template = Template.Find(name);
        template.Prepare(pixelsPerUnit);
        return template;
    });

    void Replace(Template template)
    {
        Scene.Current.Destroy();
        Scene.Current = new(name);
        template.CreateAll();
        Scene.Current.IsComplete = true;
    }
}
