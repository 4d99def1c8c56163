namespace Tessaron.Data;

using System.Globalization;

/// <summary>The column holds the name of a picture or a figure; empty for none.</summary>
/// <param name="key">The key of such assets, with a place for the name.</param>
/// <param name="endings">What follows the name, where one name stands for several assets.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AssetAttribute(string key, params string[] endings) : System.Attribute
{
    public IEnumerable<string> KeysOf(string name) =>
        name == "" ? [] : endings.DefaultIfEmpty("").Select(ending => string.Format(CultureInfo.InvariantCulture, key, name + ending));
}
