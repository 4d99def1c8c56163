namespace Tessaron.Engine;

/// <summary>The objects and components of one copy, in the order of the template.</summary>
readonly record struct TemplateCopy(SceneObject[] Objects, Component[][] Components);
