namespace Tessaron.Engine;

/// <summary>The text of an attribute and where it was written.</summary>
readonly record struct TemplateText(string Text, TemplateScope Scope, int Line)
{
    public TemplateException Fault(string mistake) => Scope.Fault(Line, mistake);
}
