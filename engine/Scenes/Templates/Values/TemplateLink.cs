namespace Tessaron.Engine;

/// <summary>Another template, or what stands at its root. It is read when it is first needed: it may hold this one.</summary>
sealed record TemplateLink(Type Wanted, TemplateSource Source, string Name) : ITemplateValue
{
    public bool WantsPrototype => Wanted != typeof(Template);

    public object In(TemplateCopy copy)
    {
        var template = Template.Find(Name);
        return !WantsPrototype ? template
            : Wanted == typeof(SceneObject) ? template.Prototype
            : template.Prototype.Components.FirstOrDefault(Wanted.IsInstanceOfType)
                ?? throw Source.Fault($"The template \"{Name}\" has no {Wanted.Name} at its root.");
    }
}
