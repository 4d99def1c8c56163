namespace Tessaron.Tests;

/// <summary>What became of a test or a play.</summary>
/// <param name="Fault">Null when all went well.</param>
sealed record TestResult(string Name, double Seconds, string? Fault = null);
