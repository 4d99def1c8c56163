namespace Tessaron.Tests;

/// <summary>Started by tests that need a process of their own, to kill it or to imitate another machine.</summary>
static class Program
{
    static void Main(string[] words)
    {
        if (words is ["save", var folder])
            SavingProcess.Run(folder);
        if (words is ["crowd"])
            Console.Write(new CrowdScene().Run(CrowdScene.Steps));
        if (words is ["meadow"])
            Console.Write(MeadowScene.Run());
    }
}
