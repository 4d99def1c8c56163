namespace Tessaron.Tests;

using System.Reflection;
using System.Reflection.Emit;
using Tessaron.Data;
using Tessaron.Util;

public class SharedRowTests
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    static readonly Type[] tables = [.. typeof(DataStore).Assembly.GetTypes().Where(typeof(MasterDataBase).IsAssignableFrom)];

    /// <summary>With what a row holds, such as its rewards.</summary>
    static readonly HashSet<Type> rows =
        [.. tables, .. tables.SelectMany(table => table.GetFields()).SelectMany(field => field.FieldType.GetGenericArguments().Append(field.FieldType)).Where(type => type.IsClass)];

    /// <summary>They copy a row, or fill one that their caller has copied.</summary>
    static readonly string[] copiers = [nameof(WeaponData.WithAttack), "Fill", "Copy", "FindStage", "OpenWeapon"];

    /// <summary>All screens share the rows of a table: a price that one of them changed would be another one everywhere.</summary>
    [Fact]
    public void Nobody_changes_a_row_of_a_table_but_in_a_copy()
    {
        var changes =
            from assembly in new[] { typeof(DataStore).Assembly, typeof(Director).Assembly }
            from type in assembly.GetTypes()
            from method in type.GetMethods(All)
            where !copiers.Contains(method.Name) && method.GetMethodBody() != null
            let used = FindMembers(method)
            from field in used.Where(member => member.Code == OpCodes.Stfld).Select(member => (FieldInfo)member.Member)
            where rows.Contains(field.DeclaringType!) && !used.Exists(member => member.Code == OpCodes.Newobj && member.Member.DeclaringType == field.DeclaringType)
            select $"{type.Name}.{method.Name} changes {field.DeclaringType!.Name}.{field.Name}";
        Assert.Empty(changes);
    }

    /// <summary>The fields that a method sets and the constructors that it calls.</summary>
    static List<(OpCode Code, MemberInfo Member)> FindMembers(MethodInfo method)
    {
        var found = new List<(OpCode, MemberInfo)>();
        byte[] body = method.GetMethodBody()!.GetILAsByteArray()!;
        for (int at = 0; at < body.Length;)
        {
            var code = codes[body[at] == 0xFE ? (short)(0xFE00 | body[++at]) : body[at]];
            at++;
            if (code == OpCodes.Stfld || code == OpCodes.Newobj)
                found.Add((code, method.Module.ResolveMember(BitConverter.ToInt32(body, at), method.DeclaringType!.GetGenericArguments(), method.GetGenericArguments())!));
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
        return found;
    }
}
