namespace Tessaron.Engine;

/// <summary>Where something was written. It may be kept: <see cref="TemplateText"/> holds all that its file was read into.</summary>
readonly record struct TemplateSource(string File, int Line)
{
    public TemplateException Fault(string mistake) => new(File, Line, mistake);
}
