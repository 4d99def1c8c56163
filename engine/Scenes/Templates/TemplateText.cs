namespace Tessaron.Engine;

/// <summary>The text of an attribute and where it was written.</summary>
readonly record struct TemplateText(string Text, TemplateScope Scope, int Line)
{
    public TemplateSource Source => new(Scope.File, Line);

    public TemplateException Fault(string mistake) => Source.Fault(mistake);
}
