namespace Tessaron.Engine;

/// <summary>One component of a template: how to make it and what to write into its members.</summary>
sealed class TemplateComponent(ComponentType type)
{
    readonly List<(ComponentMember Member, object? Value)> constants = [];
    readonly List<(ComponentMember Member, ITemplateValue Value)> others = [];

    public ComponentType Type { get; } = type;

    public void Add(ComponentMember member, object? value)
    {
        if (value is ITemplateValue made)
            others.Add((member, made));
        else
            constants.Add((member, value));
    }

    /// <summary>What is written on a member; null where nothing is, or something that every copy has for itself.</summary>
    public object? Find(string member) => constants.Find(constant => constant.Member.Name == member).Value;

    public Component Make(SceneObject owner)
    {
        var component = owner.Add(Type.Create());
        foreach (var (member, value) in constants)
            member.Set(component, value);
        return component;
    }

    /// <summary>Writes what only exists when the whole template stands.</summary>
    public void Connect(Component component, TemplateCopy copy)
    {
        foreach (var (member, value) in others)
            member.Set(component, value.In(copy));
    }
}
