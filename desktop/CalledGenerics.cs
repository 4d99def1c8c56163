namespace Tessaron.Desktop;

using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

/// <summary>
/// Finds the collections, queries and tasks of our own value types that an assembly uses. The runtime brings code for objects and plain numbers
/// only, and compiles the rest at its first use.
/// </summary>
static class CalledGenerics
{
    const BindingFlags Inner = BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    public static IEnumerable<MethodBase> In(Assembly assembly)
    {
        // By their handles: a method or type that is held keeps all that reflection knows of it.
        var types = new HashSet<IntPtr>();
        foreach (int token in FindTokens(assembly))
            if (Resolve(assembly.ManifestModule, token) is { ContainsGenericParameters: false, IsAbstract: false } method && Array.Exists(FindArguments(method), type => type.IsValueType))
            {
                yield return method;
                // What it calls in turn isn't named anywhere; those parts of an interface that nobody calls have a dot in their names.
                if (method.DeclaringType is { IsConstructedGenericType: true } type && types.Add(type.TypeHandle.Value))
                    foreach (var inner in type.GetMethods(Inner).Where(inner => !inner.IsGenericMethod && !inner.Name.Contains('.') && HasCode(inner)))
                        yield return inner;
            }
    }

    public static RuntimeTypeHandle[] ArgumentsOf(MethodBase method) => Array.ConvertAll(FindArguments(method), type => type.TypeHandle);

    /// <summary>Much quicker than to read it.</summary>
    static bool HasCode(MethodInfo method) =>
        !method.IsAbstract && (method.MethodImplementationFlags & (MethodImplAttributes.CodeTypeMask | MethodImplAttributes.InternalCall)) == 0;

    static Type[] FindArguments(MethodBase method) =>
        [.. method.DeclaringType?.GetGenericArguments() ?? [], .. method.IsGenericMethod ? method.GetGenericArguments() : []];

    static unsafe List<int> FindTokens(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out byte* blob, out int length))
            return [];
        var reader = new MetadataReader(blob, length);
        var members = reader.MemberReferences.Where(member =>
            reader.GetMemberReference(member) is var reference && reference.Parent.Kind == HandleKind.TypeSpecification && reference.GetKind() == MemberReferenceKind.Method);
        var calls = Enumerable.Range(1, reader.GetTableRowCount(TableIndex.MethodSpec)).Select(MetadataTokens.MethodSpecificationHandle);
        return [.. members.Select(member => MetadataTokens.GetToken(member)), .. calls.Select(call => MetadataTokens.GetToken(call))];
    }

    /// <summary>Null if it takes its types from the generic code around it.</summary>
    static MethodBase? Resolve(Module module, int token)
    {
        try
        {
            return module.ResolveMethod(token);
        }
        catch (Exception fault) when (fault is ArgumentException or BadImageFormatException)
        {
            return null;
        }
    }
}
