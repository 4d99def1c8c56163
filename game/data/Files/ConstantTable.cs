namespace Tessaron.Define;

using System.Reflection;

/// <summary>Finds for a member of an enumeration the text constant of the same name.</summary>
sealed class ConstantTable<TMember> where TMember : struct, Enum
{
    readonly Dictionary<TMember, string> texts;

    /// <param name="constants">The class of the constants, each named after a member.</param>
    public ConstantTable(System.Type constants) =>
        texts = constants.GetFields(BindingFlags.Public | BindingFlags.Static)
            .ToDictionary(constant => Enum.Parse<TMember>(constant.Name), constant => (string)constant.GetRawConstantValue()!);

    /// <summary>Empty for a member without a constant.</summary>
    public string this[TMember member] => texts.GetValueOrDefault(member, "");
}
