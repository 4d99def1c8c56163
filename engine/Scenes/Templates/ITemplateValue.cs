namespace Tessaron.Engine;

/// <summary>A value that is another one in each copy of a template.</summary>
interface ITemplateValue
{
    object? In(TemplateCopy copy);
}

/// <summary>The objects and components of one copy, in the order of the template.</summary>
readonly record struct TemplateCopy(SceneObject[] Objects, Component[][] Components);

/// <summary>A name such as "#Title", found when the template was read.</summary>
/// <param name="Component">Among the object's components; -1 for the object itself.</param>
sealed record TemplateReference(int Object, int Component) : ITemplateValue
{
    public object In(TemplateCopy copy) => Component < 0 ? copy.Objects[Object] : copy.Components[Object][Component];
}

/// <summary>A list gets its own instance in each copy.</summary>
sealed record TemplateList(Type Element, bool IsArray, object?[] Items) : ITemplateValue
{
    public object In(TemplateCopy copy)
    {
        var array = Array.CreateInstance(Element, Items.Length);
        for (int i = 0; i < Items.Length; i++)
            array.SetValue(Items[i] is ITemplateValue made ? made.In(copy) : Items[i], i);
        return IsArray ? array : Activator.CreateInstance(typeof(List<>).MakeGenericType(Element), array)!;
    }
}

/// <summary>A localized text for a member that can't follow the language by itself.</summary>
sealed record TemplateTerm(string Name) : ITemplateValue
{
    public object In(TemplateCopy copy) => Texts.Find(Name) ?? "";
}

/// <summary>Another template, or what stands at its root. It is read when it is first needed: it may hold this one.</summary>
sealed record TemplateLink(Type Wanted, TemplateText Source, string Name) : ITemplateValue
{
    public object In(TemplateCopy copy)
    {
        var template = Template.Find(Name);
        return Wanted == typeof(Template) ? template
            : Wanted == typeof(SceneObject) ? template.Prototype
            : template.Prototype.Components.FirstOrDefault(Wanted.IsInstanceOfType)
                ?? throw Source.Fault($"The template \"{Name}\" has no {Wanted.Name} at its root.");
    }
}
