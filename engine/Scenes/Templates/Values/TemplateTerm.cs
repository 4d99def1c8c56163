namespace Tessaron.Engine;

/// <summary>A localized text for a member that can't follow the language by itself.</summary>
sealed record TemplateTerm(string Name) : ITemplateValue
{
    public object In(TemplateCopy copy) => Texts.Find(Name) ?? "";
}
