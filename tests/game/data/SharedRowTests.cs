namespace Tessaron.Tests;

using System.Reflection;
using System.Reflection.Emit;
using Tessaron.Data;
using Tessaron.Util;

public class SharedRowTests
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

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
            where !copiers.Contains(method.Name)
            let used = Instructions.Find(method, static code => code == OpCodes.Stfld || code == OpCodes.Newobj).ToList()
            from field in used.Where(member => member.Code == OpCodes.Stfld).Select(member => (FieldInfo)member.Member)
            where rows.Contains(field.DeclaringType!) && !used.Exists(member => member.Code == OpCodes.Newobj && member.Member.DeclaringType == field.DeclaringType)
            select $"{type.Name}.{method.Name} changes {field.DeclaringType!.Name}.{field.Name}";
        Assert.Empty(changes);
    }
}
