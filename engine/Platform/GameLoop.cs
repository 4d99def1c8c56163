namespace Tessaron.Engine;

using System.Globalization;

/// <summary>Runs the game frame by frame. The order of a frame and of a step, on which all code relies, stands here.</summary>
public static class GameLoop
{
    static IHost? host;

    // Work that nobody awaits must not fail in silence.
    static GameLoop() => TaskScheduler.UnobservedTaskException += (_, fault) => Log.Error(fault.Exception);

    public static IHost Host => host ?? throw new InvalidOperationException("The game hasn't been started.");

    /// <summary>As large as a texture can be. Pictures that are drawn for no game at all mind the usual devices.</summary>
    internal static int LongestTextureSide => host?.Graphics.LongestSide ?? 4096;

    public static bool IsEnding { get; private set; }

    /// <summary>Makes a fresh game on this host. Afterwards the caller creates the first objects and runs frames.</summary>
    public static void Start(IHost newHost)
    {
        host = newHost;
        IsEnding = false;
        // Numbers in files and messages look the same in every country.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        MainThread.Adopt();
        Time.Reset();
        Streams.Reset();
        RandomGenerator.Global.Seed((int)newHost.Now.Ticks);
        Input.Reset();
        Pointers.Reset();
        Drawing.Reset();
        Audio.Start(host.Audio);
        Background.Reset();
        SceneChange.Reset();
        Assets.Reset();
        Links.Reset();
        Services.Reset();
        Scene.Current = new("");
        Scene.Lasting = new("Lasting");
    }

    /// <summary>The current frame is the last one.</summary>
    public static void End() => IsEnding = true;

    public static void RunFrame()
    {
        Background.Deliver(Host.WaitsForBackground);
        Time.BeginFrame(Host.BeginFrame());
        Audio.Advance(Time.UnscaledDelta);
        MainThread.Run();
        SceneChange.Advance();
        Input.Deliver();
        SceneHooks.Start();
        KeyFocus.Follow();
        Pointers.Deliver();
        while (Time.TakeStep())
            RunStep();
        Time.EndSteps();
        SceneHooks.Start();
        SceneHooks.Frame();
        Routines.Frame();
        Streams.Frame();
        SceneHooks.Animate();
        SceneHooks.AfterFrame();
        Drawing.DrawFrame(Host.Graphics);
        Routines.EndFrame();
        Host.EndFrame();
    }

    /// <summary>Raises the pause before anything is destroyed, then ends all objects.</summary>
    public static void Stop()
    {
        SceneHooks.Pause(true);
        Scene.Current.Destroy();
        Scene.Lasting.Destroy();
        Host.Dispose();
        MainThread.Leave();
        host = null;
    }

    static void RunStep()
    {
        Time.BeginStep();
        SteppedPlaces.Remember();
        SceneHooks.Step();
        Scene.Current.Physics.Step();
        Routines.EndStep();
        Time.EndStep();
    }
}
