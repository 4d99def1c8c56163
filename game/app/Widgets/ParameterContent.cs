/*
 * Fills a row with a name and a value and switches its object on, so that a hidden row appears
 * once filled.
 */
namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>A row that names a value.</summary>
public sealed class ParameterContent : Component
{
    [Field] Label nameText, valueText;

    public void SetParameter(string name, string value)
    {
        Object.IsActiveSelf = true;
        (nameText.Text, valueText.Text) = (name, value);
    }

    public void SetParameter(string name, float value) => SetParameter(name, value.ToString());
}
