/*
 * Walks the raw bytes of a method body one instruction at a time, and resolves the operands of the
 * chosen ones into members.
 */
namespace Tessaron.Tests;

using System.Reflection;
using System.Reflection.Emit;

/// <summary>Reads what compiled methods do.</summary>
static class Instructions
{
    /// <summary>
    /// Keyed by the signed value, so two-byte codes have negative keys.
    /// </summary>
    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>The fields and methods that these instructions of a method name, in order; none where it has no body.</summary>
    public static IEnumerable<(OpCode Code, MemberInfo Member)> Find(MethodBase method, Predicate<OpCode> fits)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } body)
            yield break;
        var (typeArguments, arguments) = (method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null);
        for (int at = 0; at < body.Length;)
        {
            short value = body[at++];
            // 0xFE announces a two-byte code: FE 01 becomes 0xFE01, which is ceq.
            var code = codes[value == 0xFE ? (short)(0xFE00 | body[at++]) : value];
            // The predicate may only accept codes whose operand is a member's token, since the
            // next four bytes are resolved as one.
            if (fits(code))
                yield return (code, method.Module.ResolveMember(BitConverter.ToInt32(body, at), typeArguments, arguments)!);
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
    }
}
