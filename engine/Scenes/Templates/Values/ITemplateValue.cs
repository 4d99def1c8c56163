namespace Tessaron.Engine;

/// <summary>A value that is another one in each copy of a template.</summary>
interface ITemplateValue
{
    object? In(TemplateCopy copy);
}
