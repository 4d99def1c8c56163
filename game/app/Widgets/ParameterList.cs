namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Names values, a row each.</summary>
public sealed class ParameterList : Component
{
    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<ParameterContent> rows;

    public void Show(IReadOnlyList<(string Name, string Value)> parameters) =>
        rows.Show(parameters, static (row, parameter) => row.SetParameter(parameter.Name, parameter.Value));
}
