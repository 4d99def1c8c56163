namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>What has gone wrong so far. `dotnet test` shows no log, so failures say it themselves.</summary>
static class LoggedErrors
{
    public static string All => string.Join('\n', Log.Errors);

    public static void AssertNone() => Assert.True(Log.ErrorCount == 0, All);
}
