namespace Tessaron.Engine;

/// <summary>Names the member that takes the name of a localized text ("@Sheet/Key") in place of the text itself.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class LocalizedAttribute(string term) : Attribute
{
    public string Term { get; } = term;
}
