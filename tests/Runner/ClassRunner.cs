namespace Tessaron.Tests;

using System.Text.Json;
using Xunit.Abstractions;
using Xunit.Sdk;

/// <summary>
/// Runs test classes in this process, one after the other, for a <see cref="ClassProcess"/>: names come in, and out go
/// the name of each test that begins, its result as JSON, and an empty line after each class.
/// </summary>
sealed class ClassRunner : LongLivedMarshalByRefObject, IMessageSink
{
    static readonly RunnerOptions options = new();

    readonly TextWriter answers = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };
    readonly List<ITestCase> found = [];
    readonly AutoResetEvent isDone = new(false);

    /// <summary>Those in which the runner of `dotnet test` finds tests, too. What plays the game takes longest and stands first.</summary>
    public static IEnumerable<string> ClassNames =>
        from type in typeof(ClassRunner).Assembly.GetExportedTypes()
        where type.GetMethods().Any(method => method.IsDefined(typeof(FactAttribute), inherit: true))
        orderby type.IsDefined(typeof(CollectionAttribute), inherit: true) descending
        select type.FullName;

    public static void Serve()
    {
        var runner = new ClassRunner();
        // What tests print mustn't come between the answers.
        Console.SetOut(Console.Error);
        while (Console.ReadLine() is { } name)
            runner.Run(name);
    }

    public bool OnMessage(IMessageSinkMessage message)
    {
        switch (message)
        {
            case ITestCaseDiscoveryMessage discovery:
                found.Add(discovery.TestCase);
                break;
            case ITestStarting start:
                answers.WriteLine(start.Test.DisplayName);
                break;
            case ITestPassed passed:
                Tell(new(passed.Test.DisplayName, (double)passed.ExecutionTime));
                break;
            case ITestFailed failed:
                Tell(new(failed.Test.DisplayName, (double)failed.ExecutionTime, Describe(failed)));
                break;
            case IFailureInformation fault:
                Tell(new(found[0].TestMethod.TestClass.Class.Name, 0, Describe(fault)));
                break;
            case IDiscoveryCompleteMessage or ITestAssemblyFinished:
                isDone.Set();
                break;
        }
        return true;
    }

    void Run(string name)
    {
        using var framework = new XunitTestFramework(new NullMessageSink());
        found.Clear();
        framework.GetDiscoverer(Reflector.Wrap(typeof(ClassRunner).Assembly)).Find(name, false, this, options);
        isDone.WaitOne();
        framework.GetExecutor(typeof(ClassRunner).Assembly.GetName()).RunTests(found, this, options);
        isDone.WaitOne();
        answers.WriteLine();
    }

    void Tell(TestResult result) => answers.WriteLine(JsonSerializer.Serialize(result));

    static string Describe(IFailureInformation fault) =>
        $"{ExceptionUtility.CombineMessages(fault)}\n{ExceptionUtility.CombineStackTraces(fault)}";

    /// <summary>One test at a time, and each message while its test stands still.</summary>
    sealed class RunnerOptions : ITestFrameworkDiscoveryOptions, ITestFrameworkExecutionOptions
    {
        readonly Dictionary<string, object?> values = new()
        {
            ["xunit.execution.DisableParallelization"] = true,
            ["xunit.execution.SynchronousMessageReporting"] = true,
        };

        public TValue GetValue<TValue>(string name) => values.GetValueOrDefault(name) is TValue value ? value : default!;

        public void SetValue<TValue>(string name, TValue value) => values[name] = value;
    }
}
