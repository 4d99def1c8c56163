namespace Tessaron.Engine;

/// <summary>A mistake in a template, with its file and line.</summary>
public sealed class TemplateException(string file, int line, string mistake) : FormatException($"{file}({line}): {mistake}");
