/*
 * Builds an array of the element type for one copy, asking items that are template values for
 * theirs, and copies it into a List unless an array is wanted.
 */
namespace Tessaron.Engine;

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
