namespace Tessaron.Engine;

/// <summary>What becomes of a file: replaced by its prepared version, or deleted.</summary>
readonly record struct FileChange(string Name, bool IsDeletion);
