namespace Tessaron.Engine;

/// <summary>A name such as "#Title", found when the template was read.</summary>
/// <param name="Component">Among the object's components; -1 for the object itself.</param>
sealed record TemplateReference(int Object, int Component) : ITemplateValue
{
    public object In(TemplateCopy copy) => Component < 0 ? copy.Objects[Object] : copy.Components[Object][Component];
}
