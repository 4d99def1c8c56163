namespace Tessaron.Tests;

/// <summary>Started by tests that need a process of their own, for instance to kill it.</summary>
static class Program
{
    static void Main(string[] words)
    {
        if (words is ["save", var folder])
            SavingProcess.Run(folder);
    }
}
