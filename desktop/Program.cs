namespace Tessaron.Desktop;

using Tessaron.Engine;

static class Program
{
    static int Main(string[] words)
    {
        try
        {
            var options = Options.Read(words);
            if (options.WantsHelp)
                Console.WriteLine(Options.Help);
            else if (options.Bench)
                Bench.Run();
            else
                Play(options);
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine(mistake.Message);
            return 2;
        }
        return Log.ErrorCount == 0 ? 0 : 1;
    }

    static void Play(Options options)
    {
        GameLoop.Start(options.Headless ? new HeadlessHost() : new WindowHost("Tessaron", options.Size.Width, options.Size.Height));
        while (!GameLoop.IsEnding && !GameLoop.Host.IsCloseRequested && !(Time.RealNow >= options.Until))
            GameLoop.RunFrame();
        GameLoop.Stop();
    }
}
